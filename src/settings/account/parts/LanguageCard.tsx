/*
 * Draws one chip for each of LANGUAGES, marks the one that useLang reports and passes a tapped
 * code to setLang; labels skip tr, so a language's name stays the same whichever is on.
 */
import { LANGUAGES, setLang, tr } from '#/i18n/tr'
import { useLang } from '#/i18n/useLang'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'

export function LanguageCard() {
  const lang = useLang()
  return (
    <Card guide="account.language">
      <Body strong>{tr('Language')}</Body>
      <Chips>
        {LANGUAGES.map(({ code, label }) => (
          <Chip
            key={code}
            label={label}
            active={code === lang}
            onPress={() => void setLang(code)}
          />
        ))}
      </Chips>
    </Card>
  )
}
