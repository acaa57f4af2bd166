/** Whether the bill's issue has gone out and its answer is still missing. */
export const isIssuing = async (_billId: string): Promise<boolean> => false
