/** What the page header shows at its right end. */
export const HeaderTemplateType = { ACCOUNT_BALANCE: 'ACCOUNT_BALANCE' } as const;
export type HeaderTemplateType = (typeof HeaderTemplateType)[keyof typeof HeaderTemplateType];

export interface HeaderConfig {
  /** May hold markup. */
  title?: string;
  template?: { type: HeaderTemplateType } | null;
}
