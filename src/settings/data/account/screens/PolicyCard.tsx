/*
 * Shows the privacy policy in a scrolling box and lets the person agree after reaching its end.
 * `useReadToEnd` watches the box and unlocks the button; the consent itself is recorded by the
 * parent through `onAgree` and comes back as `row`.
 */
import { ScrollView, StyleSheet, View } from 'react-native'
import { getLang, tr, trf } from '#/i18n/tr'
import type { ConsentRow } from '#/shell/consent/client'
import { POLICY_TITLE, POLICY_VERSION } from '#/shell/privacy/policy'
import { PolicyBody } from '#/shell/privacy/PolicyBody'
import { PolicyDraftPill } from '#/shell/privacy/PolicyDraftPill'
import { pick } from '#/shell/privacy/triple'
import { useReadToEnd } from '#/shell/privacy/useReadToEnd'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { useTheme } from '#/ui/theme/theme'
import { isAgreed } from '../useConsents'

interface PolicyCardProps {
  row: ConsentRow | undefined
  isSaving: boolean
  onAgree: () => void
}

/** The whole policy; whoever has read it to its end can agree to it. */
export function PolicyCard({ row, isSaving, onAgree }: PolicyCardProps) {
  const t = useTheme()
  // `scroll` holds the props that must go on the same `ScrollView` as the policy, or `read` would
  // not follow the reader.
  const { read, scroll } = useReadToEnd()
  // Comes from the recorded consent and outranks `read`: someone who has agreed sees the version
  // they agreed to, and the button stays off without another reading.
  const agreed = isAgreed(row)
  return (
    <Card>
      <Body strong>{pick(POLICY_TITLE, getLang())}</Body>
      <View style={styles.pill}>
        <PolicyDraftPill />
      </View>
      <Body dim>{trf('Notice version {0}', POLICY_VERSION)}</Body>
      <ScrollView
        {...scroll}
        style={[styles.box, { borderColor: t.cardBorder }]}
        contentContainerStyle={styles.text}
      >
        <PolicyBody />
      </ScrollView>
      <Body dim>
        {agreed
          ? trf('You agreed to version {0}.', row?.noticeVersion || POLICY_VERSION)
          : read
            ? tr('You can now agree.')
            : tr('Read to the end to turn on Agree.')}
      </Body>
      <Btn
        label={agreed ? tr('Agreed') : tr('Agree')}
        disabled={agreed || !read}
        busy={isSaving}
        onPress={onAgree}
      />
    </Card>
  )
}

/**
 * The fixed height makes the policy scroll inside its own box, apart from the page around it.
 */
const styles = StyleSheet.create({
  pill: { alignItems: 'flex-start', marginVertical: 6 },
  box: { height: 340, borderWidth: 1, borderRadius: 9, marginVertical: 10 },
  text: { padding: 12 },
})
