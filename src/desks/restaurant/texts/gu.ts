export const gu: Readonly<Record<string, string>> = {
  'Return (credit note)': 'માલ પરત (ક્રેડિટ નોટ)',
}
