export const gu: Readonly<Record<string, string>> = {
  'Create account': 'ખાતું બનાવો',
  'Sign in': 'સાઇન ઇન',
  'Create your business': 'તમારો ધંધો બનાવો',
}
