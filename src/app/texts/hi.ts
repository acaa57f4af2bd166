export const hi: Readonly<Record<string, string>> = {
  'Create your shop in Orvanta first.': 'पहले Orvanta में अपनी दुकान बनाएँ।',
  'Sign out': 'साइन आउट',
}
