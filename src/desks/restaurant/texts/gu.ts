export const gu: Readonly<Record<string, string>> = {
  'Return (credit note)': 'માલ પરત (ક્રેડિટ નોટ)',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'sent table orders': 'એ ટેબલના ઓર્ડર મોકલ્યા',
  'Order not found': 'ઓર્ડર મળ્યો નહીં',
}
