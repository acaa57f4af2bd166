const AT_ONCE = 50

/** The shop on the server gets so many items: "Xylo 0" with the barcode B0, and on. */
export async function fillShop(server: string, accessToken: string, items: number): Promise<void> {
  const add = async (i: number) => {
    const reply = await fetch(`${server}/api/v1/products`, {
      method: 'POST',
      headers: { authorization: `Bearer ${accessToken}`, 'content-type': 'application/json' },
      body: JSON.stringify({
        name: `Xylo ${i}`,
        barcode: `B${i}`,
        hsnCode: '3401',
        unit: 'PCS',
        defaultGstRateBps: 1800,
        sellingPricePaise: 100 * (i + 1),
        priceIncludesTax: true,
      }),
    })
    if (!reply.ok) throw new Error(await reply.text())
  }
  for (let i = 0; i < items; i += AT_ONCE) {
    await Promise.all(Array.from({ length: AT_ONCE }, (_, j) => add(i + j)))
  }
}
