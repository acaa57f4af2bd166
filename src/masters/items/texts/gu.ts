export const gu: Readonly<Record<string, string>> = {
  'Answer the GST question above to save — this HSN has more than one rate.':
    'આઇટમ સેવ કરવા ઉપરના GST સવાલનો જવાબ આપો — આ HSN ના એકથી વધુ દર છે.',
  'Not an ornament': 'દાગીનો નથી',
  'An ornament is billed by its weight at the rate of the day, not at this price.':
    'દાગીનાનું બિલ વજન અને તે દિવસના ભાવથી બને છે, અહીં લખેલા ભાવથી નહીં.',
}
