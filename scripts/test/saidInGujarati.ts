import type { Said } from '#server/frame/testServer'

/** All test files of a process share it: thousands of texts take their time. */
const kept = globalThis as typeof globalThis &
  Said & { gujarati?: Promise<(text: string) => string> }

async function inGujarati(): Promise<(sentence: string) => string> {
  const { loadDictionary } = await import('../../src/i18n/dictionary')
  const { serverSentence } = await import('../../src/net/serverSentence')
  const texts = await loadDictionary('gu')
  const tr = (text: string) => texts.get(text) ?? text
  return (sentence) => serverSentence(sentence, tr, (template) => tr(template))
}

/** Fails a test whose refusal a shop in Gujarat would read in English. */
kept.tillRefused = async (sentence) => {
  // Such a one is for the application, which has a sentence of its own for it.
  if (/^[A-Z]+_[A-Z_]+:/.test(sentence)) return
  const say = await (kept.gujarati ??= inGujarati())
  if (say(sentence) === sentence) throw new Error(`Read in English by everybody: “${sentence}”`)
}
