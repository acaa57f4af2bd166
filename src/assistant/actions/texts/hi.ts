export const hi: Readonly<Record<string, string>> = {
  'Reading your list…': 'आपकी लिस्ट पढ़ी जा रही है…',
  'Not in your list. Open the form to add it.': 'आपकी लिस्ट में नहीं है। जोड़ने के लिए फ़ॉर्म खोलें।',
}
