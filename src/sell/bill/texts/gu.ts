export const gu: Readonly<Record<string, string>> = {
  'Add item': 'આઇટમ ઉમેરો',
  'Search items…': 'આઇટમ શોધો…',
  'No items yet — add your first one.': 'હજી કોઈ આઇટમ નથી — પહેલી ઉમેરો.',
  'No price': 'ભાવ નથી',
  'Connect once to read your services.': 'તમારી સર્વિસ વાંચવા એક વાર ઇન્ટરનેટ સાથે જોડાઓ.',
  'HSN {0} · No GST rate': 'HSN {0} · GST દર નથી',
  'HSN {0} · GST {1}%': 'HSN {0} · GST {1}%',
  'SAC {0}': 'SAC {0}',
  'No SAC': 'SAC નથી',
  'GST {0}%': 'GST {0}%',
}
