export const gu: Readonly<Record<string, string>> = {
  'Reading projects…': 'પ્રોજેક્ટ વાંચી રહ્યા છીએ…',
  'No project / site': 'કોઈ પ્રોજેક્ટ / સાઇટ નહીં',
  'Charge to project / site': 'પ્રોજેક્ટ / સાઇટના ખર્ચમાં ઉમેરો',
}
