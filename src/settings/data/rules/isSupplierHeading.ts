/** Below "Supplier name" stand those whom the shop owes. */
export const isSupplierHeading = (heading: string): boolean =>
  /supplier|vendor|creditor/i.test(heading) && !/customer/i.test(heading)
