export const hi: Readonly<Record<string, string>> = {
  'Reading projects…': 'प्रोजेक्ट पढ़ रहे हैं…',
  'No project / site': 'कोई प्रोजेक्ट / साइट नहीं',
  'Charge to project / site': 'प्रोजेक्ट / साइट के खर्च में जोड़ें',
}
