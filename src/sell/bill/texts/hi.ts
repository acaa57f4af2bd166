export const hi: Readonly<Record<string, string>> = {
  'Add item': 'आइटम जोड़ें',
  'Search items…': 'आइटम खोजें…',
  'No items yet — add your first one.': 'अभी कोई आइटम नहीं — पहला जोड़ें।',
  'No price': 'दाम नहीं',
  'Connect once to read your services.': 'अपनी सेवाएँ पढ़ने के लिए एक बार इंटरनेट से जुड़ें।',
  'HSN {0} · No GST rate': 'HSN {0} · GST दर नहीं',
  'HSN {0} · GST {1}%': 'HSN {0} · GST {1}%',
  'SAC {0}': 'SAC {0}',
  'No SAC': 'SAC नहीं',
  'GST {0}%': 'GST {0}%',
}
