/**
 * Hindi texts of the report screens, under the same English keys as the Gujarati ones. When an
 * English sentence changes, its key changes in both lists. The pattern YYYY-MM-DD and the sample
 * date are left as they are, since they show what to type.
 */
export const hi: Readonly<Record<string, string>> = {
  'Last 30 days': 'पिछले 30 दिन',
  'This financial year': 'यह वित्त वर्ष',
  'Pick dates': 'तारीखें चुनें',
  PERIOD: 'अवधि',
  'FROM (YYYY-MM-DD)': 'इस दिन से (YYYY-MM-DD)',
  'TO (YYYY-MM-DD)': 'इस दिन तक (YYYY-MM-DD)',
  'Write the date as 2026-04-01.': 'तारीख 2026-04-01 की तरह लिखें।',
  'This day is before the first one.': 'यह दिन पहली तारीख से पहले का है।',
  'This report needs the internet. It comes from your books on the server, not from this phone.':
    'इस रिपोर्ट के लिए इंटरनेट चाहिए। यह सर्वर पर आपके हिसाब से बनती है, इस फ़ोन से नहीं।',
  "Your account can bill but not see the shop's figures. Ask the owner for reports access.":
    'आपके अकाउंट से बिल बन सकते हैं, पर दुकान के आँकड़े नहीं दिखते। मालिक से रिपोर्ट देखने की अनुमति माँगें।',
}
