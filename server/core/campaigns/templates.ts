/*
 * Holds the wordings of greetings: a fixed set in three languages, and those that a shop writes
 * itself, each in one language. wordingOf looks up a key in the fixed set first and then among the
 * shop's own records. It returns the text with its placeholders still in it; sendBatch fills them
 * for each contact.
 */
import { z } from 'zod'
import type { CampaignTemplate } from '#/growth/greetings/client'
import { text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

/**
 * Required makes the compiler insist on all three languages for each built-in wording.
 */
type Wording = Required<Pick<CampaignTemplate, 'key' | 'name' | 'body' | 'bodyHi' | 'bodyGu'>>

/**
 * {name} and {shop} are the two names that sendBatch supplies, so a new wording can use no others.
 * The keys are written into the record of each send: a changed key no longer matches the sends
 * recorded under the old one.
 */
export const BUILT_IN: readonly Wording[] = [
  {
    key: 'builtin:birthday',
    name: 'Birthday',
    body: 'Happy birthday, {name}! Wishing you a year full of joy. With love from all of us at {shop}.',
    bodyHi:
      'जन्मदिन की बहुत-बहुत बधाई, {name} जी! आपका यह साल खुशियों से भरा रहे। {shop} की ओर से ढेर सारी शुभकामनाएँ।',
    bodyGu: 'જન્મદિવસની ખૂબ ખૂબ શુભેચ્છા, {name}! તમારું આ વર્ષ ખુશીઓથી ભરેલું રહે. {shop} તરફથી ઘણી શુભકામનાઓ.',
  },
  {
    key: 'builtin:anniversary',
    name: 'Anniversary',
    body: 'Happy anniversary, {name}! Wishing you both many happy years together. From all of us at {shop}.',
    bodyHi:
      'शादी की सालगिरह मुबारक, {name} जी! आप दोनों का साथ हमेशा खुशियों भरा रहे। {shop} की ओर से शुभकामनाएँ।',
    bodyGu: 'લગ્નની વર્ષગાંઠની શુભેચ્છા, {name}! તમારો સાથ હંમેશા ખુશીઓથી ભરેલો રહે. {shop} તરફથી શુભકામનાઓ.',
  },
  {
    key: 'builtin:festival',
    name: 'Festival',
    body: 'Namaste {name}, {shop} wishes you and your family a very happy festival!',
    bodyHi: 'नमस्ते {name} जी, {shop} की ओर से आपको और आपके परिवार को त्योहार की हार्दिक शुभकामनाएँ!',
    bodyGu: 'નમસ્તે {name}, {shop} તરફથી તમને અને તમારા પરિવારને તહેવારની હાર્દિક શુભેચ્છા!',
  },
  {
    key: 'builtin:new_stock',
    name: 'New stock',
    body: 'Namaste {name}, new stock has come to {shop}. Do drop in and have a look!',
    bodyHi: 'नमस्ते {name} जी, {shop} में नया माल आ गया है। एक बार ज़रूर देखने आइए!',
    bodyGu: 'નમસ્તે {name}, {shop} માં નવો માલ આવી ગયો છે. એક વાર જરૂર જોવા આવો!',
  },
  {
    key: 'builtin:miss_you',
    name: 'Come again',
    body: 'Namaste {name}, we have not seen you at {shop} for a while. Come by soon!',
    bodyHi: 'नमस्ते {name} जी, आप काफ़ी दिनों से {shop} नहीं आए। जल्दी मिलने आइए!',
    bodyGu: 'નમસ્તે {name}, તમે ઘણા દિવસથી {shop} આવ્યા નથી. જલદી મળવા આવો!',
  },
]

export const templateInput = z.object({ name: text(60), kind: text(40), body: text(1000) })

type Own = z.output<typeof templateInput>

/**
 * The id of the record serves as the template's key, unlike the built-in ones, which carry a key
 * of their own.
 */
export const ownTemplates = (shop: Shop) => shop.records<Own>('campaignTemplate', 'Message')

/** The wording in the language that is asked for; a shop's own has one. */
export function wordingOf(shop: Shop, key: string, language: 'en' | 'hi' | 'gu'): string {
  const builtIn = BUILT_IN.find((one) => one.key === key)
  if (builtIn) {
    // An empty translation falls back to English, so a message is not sent blank for want of one.
    return { en: builtIn.body, hi: builtIn.bodyHi, gu: builtIn.bodyGu }[language] || builtIn.body
  }
  // The language plays no part here: a shop's own text goes out as it was typed.
  return (
    ownTemplates(shop).find(key)?.body ?? refuse(404, 'NOT_FOUND', 'This message is not there.')
  )
}
