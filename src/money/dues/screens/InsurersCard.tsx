/*
 * Lists unpaid insurance claims, one row for each job, with the sum due at the end of the row. The
 * rows are drawn in the order in which the caller gives them; nothing is loaded, sorted or added
 * up here.
 */
import { StyleSheet, View } from 'react-native'
import { pluralS } from '#/i18n/pluralS'
import { tr, trf } from '#/i18n/tr'
import { Money } from '#/ui/Money'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Row } from '#/ui/page/Row'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { InsurerDue } from '../client'

interface InsurersCardProps {
  insurers: readonly InsurerDue[]
  /**
   * When this is undefined, the rows get no press handler at all.
   */
  onOpenJob: ((id: string) => void) | undefined
}

/** The claims that are not paid yet: no customer is asked for them, so they stand on none of their cards. */
export function InsurersCard({ insurers, onOpenJob }: InsurersCardProps) {
  const t = useTheme()
  // An empty insurer name falls back to a general word. For a claim billed today `days > 0` is
  // false, and that `false` goes to `dotted` in place of a text about 0 days.
  return (
    <Card>
      <Body strong>{tr('Insurers owe')}</Body>
      {insurers.map(({ jobId, jobNumber, insurer, claimNo, duePaise, days }, at) => (
        <Row key={jobId} first={at === 0} onPress={onOpenJob && (() => onOpenJob(jobId))}>
          <View style={styles.words}>
            <Body strong>{insurer || tr('Insurer')}</Body>
            <Body dim>
              {dotted([
                claimNo,
                jobNumber,
                days > 0 && trf('billed {0} day{1} ago', days, pluralS(days)),
              ])}
            </Body>
          </View>
          <Money paise={duePaise} style={[styles.owed, { color: t.textPrimary }]} />
        </Row>
      ))}
    </Card>
  )
}

const styles = StyleSheet.create({
  words: { flex: 1 },
  owed: { fontFamily: fonts.heading, fontSize: 15 },
})
