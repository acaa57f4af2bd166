/** Above a list, or as the name of its file: "Sundry Creditors", and not "Ganesh Suppliers". */
export const isSupplierTitle = (title: string): boolean =>
  /^(list of )?(sundry )?(creditor|supplier|vendor)s?\b/i.test(title.trim()) &&
  !/debtor|customer/i.test(title)

/** Below "Supplier name" stand those whom the shop owes. */
export const isSupplierHeading = (heading: string): boolean =>
  /supplier|vendor|creditor/i.test(heading) && !/customer/i.test(heading)
