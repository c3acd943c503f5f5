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

/** One refusal has words of its own; any other shows the server's, or else what the page has to say. */
export function gstRefusalText(
  { errors, reason }: Pick<ApiResponse, 'errors' | 'reason'>,
  ownText: string,
): string {
  return errors?.[0]?.errorCode === 'GST_NUMBER_ALREADY_PRESENT'
    ? GstErrorMessages.GST_NUMBER_ALREADY_PRESENT
    : reason || ownText;
}
