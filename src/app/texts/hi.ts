export const hi: Readonly<Record<string, string>> = {
  OK: 'ठीक है',
  'Create your shop in Orvanta first.': 'पहले Orvanta में अपनी दुकान बनाएँ।',
  'Sign out': 'साइन आउट',
  Pellmark: 'Pellmark',
  'Update ready': 'अपडेट तैयार है',
  'A newer {0} is ready, with the latest fixes. Your bills stay safe.':
    'नया {0} तैयार है, ताज़ा सुधारों के साथ। आपके बिल सुरक्षित रहेंगे।',
  'Update now': 'अभी अपडेट करें',
  'Restarting…': 'फिर से शुरू हो रहा है…',
  Later: 'बाद में',
  'Start again': 'फिर से शुरू करें',
}
