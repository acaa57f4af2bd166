export const hi: Readonly<Record<string, string>> = {
  'This guest has already checked out': 'यह मेहमान चेक-आउट कर चुका है',
  'This booking was marked no-show': 'इस बुकिंग पर मेहमान नहीं आया था',
  'This booking is cancelled': 'यह बुकिंग रद्द है',
  'The guest is in the room: check them out instead': 'मेहमान रूम में है: उसका चेक-आउट करें',
  'This stay has a bill. Cancel the bill first': 'इस बुकिंग का बिल बना है। पहले बिल रद्द करें',
  'Say why the booking is cancelled': 'बुकिंग रद्द करने का कारण लिखें',
  'The stay is already at this step': 'यह तो पहले ही हो चुका है',
  'Check the guest in first': 'पहले मेहमान का चेक-इन करें',
  'A stay only moves forward': 'यह कदम वापस नहीं लिया जा सकता',
  'Checked in': 'चेक-इन हो गया',
  'Checked out': 'चेक-आउट हो गया',
  'No-show': 'नहीं आए',
  Occupied: 'भरे',
  'Due out today': 'आज खाली होंगे',
  'Arriving today': 'आज आएँगे',
  'Not in use': 'अभी बंद',
  'PAN card': 'पैन कार्ड',
  'Other ID': 'दूसरी आईडी',
}

/** What the server says: refusals, and the words of the log. */
export const fromServer: Readonly<Record<string, string>> = {
  'Stay not found': 'वह ठहराव नहीं मिला',
}
