export const hi: Readonly<Record<string, string>> = {
  'sample — not registered with the IRP': 'नमूना — IRP पर दर्ज नहीं है',
  'Data entry mistake': 'एंट्री में गलती',
  'Order cancelled': 'ऑर्डर रद्द हुआ',
  'Natural calamity': 'प्राकृतिक आपदा',
  'Law and order': 'कानून-व्यवस्था',
  Transhipment: 'दूसरी गाड़ी में माल चढ़ाया',
  Accident: 'दुर्घटना',
  'Broke down': 'गाड़ी खराब हुई',
  'First vehicle': 'पहली गाड़ी',
}
