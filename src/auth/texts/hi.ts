export const hi: Readonly<Record<string, string>> = {
  'Create account': 'खाता बनाएँ',
  'Sign in': 'साइन इन',
  'Create your business': 'अपना कारोबार बनाएँ',
}
