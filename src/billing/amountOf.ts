/*
 * Gives `rupeesToPaise` a second name and adds nothing to it.
 */
import { rupeesToPaise } from './units'

export const amountOf = rupeesToPaise
