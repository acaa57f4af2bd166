/**
 * Gujarati texts of the factory desk. The first table is empty; the second turns English sentences
 * of the server into Gujarati, keyed by the sentence itself.
 */
export const gu: Readonly<Record<string, string>> = {}

/**
 * The keys must match the English letter for letter, full stops included, or the look-up misses.
 * The first entries, up to the cancelled order, begin with the particle that follows the doer's
 * name, so they read on from a name and are not whole sentences. {0} must stay in the text, as the
 * order number goes there. The last two sentences are also given by recipeFormProblem.
 */
export const fromServer: Readonly<Record<string, string>> = {
  'posted production': 'એ બનેલો માલ લખ્યો',
  'cancelled production': 'એ બનેલા માલની એન્ટ્રી રદ કરી',
  'saved a recipe': 'એ રેસિપી સેવ કરી',
  'removed a recipe': 'એ રેસિપી કાઢી નાખી',
  'took a work order': 'એ વર્ક ઓર્ડર લીધો',
  'added a cost to a work order': 'એ વર્ક ઓર્ડરમાં ખર્ચ ઉમેર્યો',
  'removed a cost from a work order': 'એ વર્ક ઓર્ડરમાંથી ખર્ચ કાઢી નાખ્યો',
  'sent goods of a work order': 'એ વર્ક ઓર્ડરનો માલ મોકલ્યો',
  'took back goods of a work order': 'એ વર્ક ઓર્ડરનો મોકલેલો માલ પાછો લીધો',
  'closed a work order': 'એ વર્ક ઓર્ડર બંધ કર્યો',
  'cancelled a work order': 'એ વર્ક ઓર્ડર રદ કર્યો',
  'Production entry not found': 'બનેલા માલની આ એન્ટ્રી મળી નહીં',
  'This item has no recipe yet. Add one in Recipes first.':
    'આ આઇટમની રેસિપી હજી નથી. પહેલાં રેસિપીમાં ઉમેરો.',
  'An item cannot be made from itself': 'કોઈ આઇટમ પોતાનામાંથી બની શકતી નથી',
  'That day is still to come. Check the date.': 'એ દિવસ હજી આવ્યો નથી. તારીખ જુઓ.',
  'It expires before it was made. Check the dates.': 'એક્સપાયરી બનવાની તારીખ પહેલાંની છે. તારીખો જુઓ.',
  'Recipe not found': 'આ રેસિપી મળી નહીં',
  'That is too little to need any material of its recipe.':
    'આટલા ઓછા માટે રેસિપીનો કોઈ માલ વપરાતો નથી.',
  'Work order not found': 'આ વર્ક ઓર્ડર મળ્યો નહીં',
  'Work order {0} is not open any more.': 'વર્ક ઓર્ડર {0} હવે ખુલ્લો નથી.',
  'Work order {0} is for another item.': 'વર્ક ઓર્ડર {0} બીજી આઇટમનો છે.',
  'Dispatch not found': 'આ મોકલેલો માલ મળ્યો નહીં',
  'Goods were sent on this order. Cancel the dispatches first, or close the order.':
    'આ ઓર્ડરનો માલ મોકલાઈ ગયો છે. પહેલાં મોકલેલો માલ રદ કરો, અથવા ઓર્ડર બંધ કરો.',
  'Add at least one raw material': 'ઓછામાં ઓછો એક કાચો માલ ઉમેરો',
  'A material is listed twice': 'એક માલ બે વાર લખ્યો છે',
}
