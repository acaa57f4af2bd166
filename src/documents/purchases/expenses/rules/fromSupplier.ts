const WORDS =
  /discount|commission|scheme|incentive|rebate|छूट|डिस्काउंट|कमीशन|स्कीम|ડિસ્કાઉન્ટ|કમિશન|સ્કીમ|વળતર/i

/** Whether other income is what suppliers give, mostly off their bills. */
export const isFromSupplier = (category: string): boolean => WORDS.test(category)
