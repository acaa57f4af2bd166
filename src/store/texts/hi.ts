export const hi: Readonly<Record<string, string>> = {
  'A newer version of this app saved the records on this device. Update the app to open them. Nothing was changed.':
    'इस डिवाइस के रिकॉर्ड ऐप के नए वर्शन में सेव हुए हैं। उन्हें खोलने के लिए ऐप अपडेट करें। कुछ भी बदला नहीं गया है।',
  'Could not make a new barcode — try again.': 'नया बारकोड नहीं बन सका — फिर से कोशिश करें।',
  'No number yet': 'अभी नंबर नहीं मिला',
  'Saving…': 'सेव हो रहा है…',
  'The app is open in another tab. Go on there, or close that tab and reload this page.':
    'ऐप दूसरे टैब में खुला है। वहीं काम जारी रखें, या वह टैब बंद करके इस पेज को फिर से लोड करें।',
}
