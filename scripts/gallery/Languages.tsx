/*
 * Draws the same small card once for Gujarati and once for Hindi. The texts are taken straight
 * from the two tables and not through the current language, so both scripts stand on one page.
 * Within a card, one line is repeated in every font of the theme and mixes Latin letters, digits
 * and translated words.
 */
import { Text } from 'react-native'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Field } from '#/ui/page/Field'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Section } from '#/ui/page/Section'
import { Segment } from '#/ui/page/Segment'
import { gu } from '#/ui/texts/gu'
import { hi } from '#/ui/texts/hi'
import { fonts, useTheme } from '#/ui/theme/theme'

/** Latin letters come with the application, the others from the system. */
export function Languages() {
  const t = useTheme()
  // The Back text is also the React key of its card, so it must differ between the two tables.
  return (
    <Page title="બિલિંગના નિયમો" sub="पटेल जनरल स्टोर">
      {[gu, hi].map((texts) => (
        <Card key={texts['Back']}>
          <Section>{texts['Light mode'] ?? ''}</Section>
          <Note>{texts['Something went wrong on our side. Your data is safe.']}</Note>
          <Segment
            items={[
              ['a', texts['Dark mode'] ?? ''],
              ['b', texts['Connected'] ?? ''],
            ]}
            value="a"
            onChange={() => {}}
          />
          {Object.values(fonts).map((fontFamily, at) => (
            <Text key={at} style={{ fontFamily, fontSize: 14, color: t.textPrimary }}>
              GST 18% · {texts['Try again']}
            </Text>
          ))}
          <Field label={texts['Back']} defaultValue={texts['Loading']} autoFocus />
          <Btn label={texts['Try again'] ?? ''} />
        </Card>
      ))}
    </Page>
  )
}
