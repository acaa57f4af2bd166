/** A job without parts and labour is billed by what the customer was told. */
export const estimateOnBillDefault = (lines: readonly unknown[] | null | undefined): boolean =>
  !lines?.length

/** What is said of the choice: "twice" where the estimate comes on top of the parts and labour. */
export function estimateBillNote(
  lines: readonly unknown[] | null | undefined,
  estimateOnBill: boolean,
): 'off' | 'billed' | 'twice' {
  if (!estimateOnBill) return 'off'
  return lines?.length ? 'twice' : 'billed'
}
