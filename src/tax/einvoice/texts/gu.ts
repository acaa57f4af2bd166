/**
 * Gives the Gujarati for the sample mark and for reasons such as a cancelled order or a vehicle
 * that broke down, each found by its exact English text.
 */
export const gu: Readonly<Record<string, string>> = {
  'sample — not registered with the IRP': 'નમૂનો — IRP પર નોંધાયેલો નથી',
  'Data entry mistake': 'એન્ટ્રીમાં ભૂલ',
  'Order cancelled': 'ઓર્ડર રદ થયો',
  'Natural calamity': 'કુદરતી આફત',
  'Law and order': 'કાયદો અને વ્યવસ્થા',
  Transhipment: 'બીજી ગાડીમાં માલ ચઢાવ્યો',
  Accident: 'અકસ્માત',
  'Broke down': 'ગાડી બગડી',
  'First vehicle': 'પહેલી ગાડી',
}
