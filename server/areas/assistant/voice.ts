/*
 * Answers the three voice routes: a question, a bill drafted from spoken text and a recording
 * turned into words. Each checks the speaker's consent to AI before it reads what was sent, so
 * that order must stay.
 */
import { z } from 'zod'
import { checkAiConsent } from '../../core/consents'
import { wordsOn } from '../../core/guide/recordings'
import { answerVoice, billIn } from '../../core/guide/saidBill'
import { area } from '../../frame/area'
import { text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import { may } from '../../frame/rights'

const words = text(2000)
const question = z.object({
  message: words,
  asSpoken: words.nullish(),
  lang: z.string().max(10).default('en'),
})

export const answers = area({
  answers: {
    'POST /agent/ask': may('ai.read', (call) => {
      checkAiConsent(call.shop, call.user.id)
      const { message, lang, asSpoken } = call.body(question)
      // A missing or null transcript is left out altogether and not passed on as an empty field.
      return answerVoice(call, { message, lang, ...(asSpoken && { asSpoken }) })
    }),
    'POST /voice/draft-invoice': may('billing.write', (call) => {
      checkAiConsent(call.shop, call.user.id)
      const said = call.body(z.object({ text: words })).text
      // The route itself asks for the right to bill; reading by AI is a second right, checked
      // before the text is used.
      call.may('ai.read')
      return billIn(call, said)
    }),
    'POST /voice/transcribe': may('ai.read', ({ shop, user, files }) => {
      checkAiConsent(shop, user.id)
      const { file } = files
      if (!file) return refuse(400, 'NO_FILE', 'No file arrived. Choose it again.')
      return (
        wordsOn(file.bytes) ??
        refuse(422, 'NO_WORDS', 'Speech cannot be understood here yet. Type what you want instead.')
      )
    }),
  },
})
