export const hi: Readonly<Record<string, string>> = {
  'Return (credit note)': 'माल वापसी (क्रेडिट नोट)',
}
