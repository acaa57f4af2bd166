type Forget = () => unknown

const forgetters = new Set<Forget>()

/** For whatever keeps something of the signed-in shop outside the database: a draft, cached answers. */
export function forgetWithShop(forget: Forget): void {
  forgetters.add(forget)
}

/** Called when the session changes. What cannot forget does not keep the others from it. */
export async function forgetShopMemory(): Promise<void> {
  await Promise.allSettled([...forgetters].map(async (forget) => forget()))
}
