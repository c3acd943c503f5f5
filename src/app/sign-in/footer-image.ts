import { IMAGE_URL_BASE } from '../core/device/image-cdn-settings';

export const FOOTER_IMAGE_URL = `${IMAGE_URL_BASE}app/common/ovra-footer.svg`;
