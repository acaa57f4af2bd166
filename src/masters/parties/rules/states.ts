/** The states by their GST codes, in the order in which they are offered: where most shops are first. */
export const STATES: readonly (readonly [code: string, name: string])[] = [
  ['24', 'Gujarat'],
  ['27', 'Maharashtra'],
  ['29', 'Karnataka'],
  ['07', 'Delhi'],
  ['08', 'Rajasthan'],
  ['09', 'Uttar Pradesh'],
  ['33', 'Tamil Nadu'],
  ['36', 'Telangana'],
  ['32', 'Kerala'],
  ['19', 'West Bengal'],
  ['23', 'Madhya Pradesh'],
  ['03', 'Punjab'],
  ['06', 'Haryana'],
  ['10', 'Bihar'],
  ['21', 'Odisha'],
  ['18', 'Assam'],
  ['37', 'Andhra Pradesh'],
  ['35', 'Andaman and Nicobar Islands'],
  ['12', 'Arunachal Pradesh'],
  ['04', 'Chandigarh'],
  ['22', 'Chhattisgarh'],
  ['26', 'Dadra and Nagar Haveli and Daman and Diu'],
  ['30', 'Goa'],
  ['02', 'Himachal Pradesh'],
  ['01', 'Jammu and Kashmir'],
  ['20', 'Jharkhand'],
  ['38', 'Ladakh'],
  ['31', 'Lakshadweep'],
  ['14', 'Manipur'],
  ['17', 'Meghalaya'],
  ['15', 'Mizoram'],
  ['13', 'Nagaland'],
  ['34', 'Puducherry'],
  ['11', 'Sikkim'],
  ['16', 'Tripura'],
  ['05', 'Uttarakhand'],
]

export const stateName = (code: string | null | undefined): string =>
  code ? (STATES.find(([known]) => known === code)?.[1] ?? code) : '—'

/** The code of a state that is written by its name, as in an address. */
export function stateNamed(typed: string): string | null {
  const name = typed.trim().toLowerCase().replace(/&/g, 'and')
  return STATES.find(([, known]) => known.toLowerCase() === name)?.[0] ?? null
}
