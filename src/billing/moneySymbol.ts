import { homeCountry } from '../net/country'

export const moneySymbol = (): string => homeCountry().money.symbol

/** For captions such as "Amount (₹)". */
export const rs = moneySymbol
