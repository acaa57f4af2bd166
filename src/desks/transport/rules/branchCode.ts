export const branchCodeOk = (code: string): boolean => /^[A-Z0-9]{2,6}$/.test(code)

/** Each branch counts its own receipts: "LR-SUR". */
export const branchSeries = (series: string, code: string | null | undefined): string =>
  code ? `${series}-${code}` : series
