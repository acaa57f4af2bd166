// Words that many topics share, in all languages.

export const BILL = 'invoice|invoices|bill|bil|इनवॉइस|बिल|ઇન્વોઇસ|બિલ'

/** It asks, and does not tell the guide to do it. */
export const ASKS =
  'how|what is|what do|what does|what to|what should|what if|where|can|which|why|kaise|kese|kaisey|kaisay|kya|kahan|kahaan|kaha|kidhar|कैसे|क्या|कहाँ|कहां|किधर|કેવી|કેમ|શું|ક્યાં|કઈ|કઇ'

/** An amount, which only the books know. */
export const AMOUNT =
  'how much|how many|kitna|kitni|kitne|ketla|ketlu|कितना|कितनी|कितने|કેટલું|કેટલા|કેટલી|કેટલો'

export const NOT_WORKING =
  'not|nahi|nahin|nai|wont|doesnt|cant|problem|issue|blank|band|नहीं|नही|दिक्कत|बंद|નથી|નહીં|તકલીફ|બંધ'
