/**
 * Maps English phrases about dues and payments to Gujarati; the English text itself is the key, en
 * dash included.
 */
export const gu: Readonly<Record<string, string>> = {
  'Not due yet': 'હજી બાકી નથી',
  '1–30 days': '1–30 દિવસ',
  '31–60 days': '31–60 દિવસ',
  '61–90 days': '61–90 દિવસ',
  'Over 90 days': '90 દિવસથી વધુ',
  Cheque: 'ચેક',
  'Amount matches what is due': 'રકમ બાકી સાથે મળે છે',
  'Could be a part payment': 'થોડી ચુકવણી હોઈ શકે',
  'Reference names this bill': 'રેફરન્સમાં આ બિલનો નંબર છે',
}
