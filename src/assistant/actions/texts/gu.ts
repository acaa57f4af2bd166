export const gu: Readonly<Record<string, string>> = {
  'Reading your list…': 'તમારી યાદી વંચાય છે…',
  'Not in your list. Open the form to add it.': 'તમારી યાદીમાં નથી. ઉમેરવા માટે ફોર્મ ખોલો.',
}
