export const gu: Readonly<Record<string, string>> = {
  "Check the doctor's registration number - it has digits, like MMC-123456":
    'ડૉક્ટરનો રજિસ્ટ્રેશન નંબર તપાસો - તેમાં અંક હોય છે, જેમ કે MMC-123456',
  'Trade fields must be an object': 'ધંધાની વિગતો સાચા રૂપમાં નથી',
}
