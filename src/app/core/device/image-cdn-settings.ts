import { environment } from '../../../settings/environment';

/** Only pictures below this address are resized. */
export const IMAGE_URL_BASE = environment.imageUrlBase;
/** Format and quality as they suit the phone. */
export const IMAGE_CONFIG_BASE_FQ = 'f_auto,q_auto';
