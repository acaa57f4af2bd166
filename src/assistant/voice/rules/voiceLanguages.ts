/**
 * Lists the languages offered for speaking and finds the entry for a language tag, comparing only
 * the part before the first hyphen.
 */
interface VoiceLanguage {
  code: string
  /** In that language. */
  label: string
  en: string
}

/** What a bill may be spoken in. */
export const VOICE_LANGUAGES: readonly VoiceLanguage[] = [
  { code: 'gu-IN', label: 'ગુજરાતી', en: 'Gujarati' },
  { code: 'hi-IN', label: 'हिन्दी', en: 'Hindi' },
  { code: 'en-IN', label: 'English', en: 'English' },
  { code: 'mr-IN', label: 'मराठी', en: 'Marathi' },
  { code: 'pa-IN', label: 'ਪੰਜਾਬੀ', en: 'Punjabi' },
  { code: 'bn-IN', label: 'বাংলা', en: 'Bengali' },
  { code: 'ta-IN', label: 'தமிழ்', en: 'Tamil' },
  { code: 'te-IN', label: 'తెలుగు', en: 'Telugu' },
  { code: 'kn-IN', label: 'ಕನ್ನಡ', en: 'Kannada' },
  { code: 'ml-IN', label: 'മലയാളം', en: 'Malayalam' },
  { code: 'od-IN', label: 'ଓଡ଼ିଆ', en: 'Odia' },
]

const languageIn = (tag: string): string => (tag.split('-')[0] ?? '').toLowerCase()

/**
 * Region and letter case do not matter: "hi" and "HI-in" both find hi-IN. A missing, empty or
 * unlisted tag gives null, and Languages then marks no chip.
 */
export const voiceLanguage = (tag: string | null | undefined): VoiceLanguage | null =>
  (tag && VOICE_LANGUAGES.find(({ code }) => languageIn(code) === languageIn(tag))) || null
