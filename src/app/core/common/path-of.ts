/** An address without what is asked of its page. */
export const pathOf = (url: string): string => url.split('?')[0] ?? '';
