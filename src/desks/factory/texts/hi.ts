/**
 * Hindi texts of the factory desk, with the same two tables as the Gujarati ones: an empty one,
 * and one from the server's English to Hindi.
 */
export const hi: Readonly<Record<string, string>> = {}

/**
 * A sentence added here needs its twin in the Gujarati table, as both hold the same keys. Entries
 * that begin with the particle ने continue a sentence after the name of whoever did it, so they
 * make no sense alone. The {0} may move to where Hindi wants it but must not be dropped or
 * renumbered. The sentence on an item made from itself serves the recipe form too, which uses the
 * same English words.
 */
export const fromServer: Readonly<Record<string, string>> = {
  'posted production': 'ने बना हुआ माल लिखा',
  'cancelled production': 'ने बने माल की एंट्री रद्द की',
  'saved a recipe': 'ने रेसिपी सेव की',
  'removed a recipe': 'ने रेसिपी हटाई',
  'took a work order': 'ने वर्क ऑर्डर लिया',
  'added a cost to a work order': 'ने वर्क ऑर्डर में खर्च जोड़ा',
  'removed a cost from a work order': 'ने वर्क ऑर्डर से खर्च हटाया',
  'sent goods of a work order': 'ने वर्क ऑर्डर का माल भेजा',
  'took back goods of a work order': 'ने वर्क ऑर्डर का भेजा माल वापस लिया',
  'closed a work order': 'ने वर्क ऑर्डर बंद किया',
  'cancelled a work order': 'ने वर्क ऑर्डर रद्द किया',
  'Production entry not found': 'बने माल की यह एंट्री नहीं मिली',
  'This item has no recipe yet. Add one in Recipes first.':
    'इस आइटम की रेसिपी अभी नहीं है। पहले रेसिपी में जोड़ें।',
  'An item cannot be made from itself': 'कोई आइटम खुद से नहीं बन सकता',
  'That day is still to come. Check the date.': 'वह दिन अभी आया नहीं है। तारीख देखें।',
  'It expires before it was made. Check the dates.': 'एक्सपायरी बनने की तारीख से पहले की है। तारीखें देखें।',
  'Recipe not found': 'यह रेसिपी नहीं मिली',
  'That is too little to need any material of its recipe.':
    'इतने कम के लिए रेसिपी का कोई माल नहीं लगता।',
  'Work order not found': 'यह वर्क ऑर्डर नहीं मिला',
  'Work order {0} is not open any more.': 'वर्क ऑर्डर {0} अब खुला नहीं है।',
  'Work order {0} is for another item.': 'वर्क ऑर्डर {0} किसी और आइटम का है।',
  'Dispatch not found': 'यह भेजा हुआ माल नहीं मिला',
  'Goods were sent on this order. Cancel the dispatches first, or close the order.':
    'इस ऑर्डर का माल भेजा जा चुका है। पहले भेजा माल रद्द करें, या ऑर्डर बंद करें।',
  'Add at least one raw material': 'कम से कम एक कच्चा माल जोड़ें',
  'A material is listed twice': 'एक माल दो बार लिखा है',
}
