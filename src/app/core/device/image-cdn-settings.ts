import { environment } from '../../../settings/environment';

/** Only pictures whose address starts with this text can be resized. */
export const IMAGE_URL_BASE = environment.imageUrlBase;
/** Makes the CDN choose format and quality. */
export const IMAGE_CONFIG_BASE_FQ = 'f_auto,q_auto';
