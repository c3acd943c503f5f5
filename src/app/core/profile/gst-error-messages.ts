import type { ApiResponse } from '../api/api-response.model';

export const GstErrorMessages = {
  GST_NUMBER_ALREADY_PRESENT: 'Gst number is already present!',
  gstList: 'Something went wrong, while fetching the gst list!',
  gstListCheckout: 'Something went wrong, while fetching the gst list for the given checkout!',
  gstDelete: 'Something went wrong, while deleting the gst details!',
  gstDeleteCheckout: 'Something went wrong, while deleting the gst details for the given checkout!',
  gstDetail: 'Something went wrong, while fetching the gst detail!',
  gstUpdate: 'Something went wrong, while updating the gst details!',
  gstUpdateCheckout: 'Something went wrong, while updating the gst details for the given checkout!',
  gstAddition: 'Something went wrong, while adding new gst details!',
  gstMarkDefault: 'Something went wrong, while marking the given gst details as default!',
  gstCompanyUpdate: 'Something went wrong, while updating the gst company information!',
} as const;

/** Returns the app's own text for a GST number that is already stored, otherwise the server's `reason` or `ownText`. */
export function gstRefusalText(
  { errors, reason }: Pick<ApiResponse, 'errors' | 'reason'>,
  ownText: string,
): string {
  return errors?.[0]?.errorCode === 'GST_NUMBER_ALREADY_PRESENT'
    ? GstErrorMessages.GST_NUMBER_ALREADY_PRESENT
    : reason || ownText;
}
