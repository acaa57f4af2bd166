export const gu: Readonly<Record<string, string>> = {
  'Answer the GST question above to save — this HSN has more than one rate.':
    'આઇટમ સેવ કરવા ઉપરના GST સવાલનો જવાબ આપો — આ HSN ના એકથી વધુ દર છે.',
}
