import { tr } from '#/i18n/tr'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Words } from '#/ui/Words'
import { VOICE_LANGUAGES, voiceLanguage } from '../rules/voiceLanguages'

/** In what a bill may be spoken; the one that was heard stands out. */
export function Languages({ heard }: { heard: string | null }) {
  const found = voiceLanguage(heard)
  return (
    <>
      <Words tone="quiet">
        {found ? `${tr('Heard in')}: ${found.label} (${found.en})` : `${tr('We understand')}:`}
      </Words>
      <Chips>
        {VOICE_LANGUAGES.map(({ code, label }) => (
          <Chip key={code} label={label} active={code === found?.code} />
        ))}
      </Chips>
    </>
  )
}
