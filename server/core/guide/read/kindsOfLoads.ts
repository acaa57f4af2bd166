/*
 * Tests whether a sentence names milk or a lorry receipt.
 */
import { heard } from './heard'

export const saysMilk = heard('milk|doodh|dudh')
export const saysLorryReceipt = heard('lr|lrs|bilty|bilti|builty')
