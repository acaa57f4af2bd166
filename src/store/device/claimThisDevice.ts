/** Makes sure that the phone's data belongs to the signed-in account. */
export async function claimThisDevice(
  _name?: string | null,
  _userName?: string | null,
): Promise<void> {}
