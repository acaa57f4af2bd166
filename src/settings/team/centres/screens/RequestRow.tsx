/*
 * Shows one privacy request and the steps still open to it. An open one can be started or
 * resolved, one being looked at can be resolved, and a resolved one has no buttons. Each step goes
 * through move, which tells the server and then has the parent read everything again; the row
 * keeps no status of its own.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trc, trf } from '#/i18n/tr'
import { whyNotDone } from '#/money/parts/whyNotDone'
import { alert } from '#/platform/alert'
import { shortDate } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Row } from '#/ui/page/Row'
import { type ComplianceRequest, updateComplianceRequest } from '../client'
import { typeLabel } from '../rules/typeLabel'

/**
 * A status without a label is shown as the server wrote it.
 */
function statusLabel(status: string): string {
  if (status === 'open') return trc('request', 'Open')
  if (status === 'in-review') return tr('Being looked at')
  return status === 'resolved' ? tr('Resolved') : status
}

interface RequestRowProps {
  request: ComplianceRequest
  first: boolean
  onChanged: () => void
}

export function RequestRow({ request, first, onChanged }: RequestRowProps) {
  const { id, type, status, subject, createdAt, requestedByRole, resolvedAt, comment } = request

  // Start gives no comment, and updateComplianceRequest then leaves that field out of the body.
  async function move(next: string, said?: string): Promise<void> {
    try {
      await updateComplianceRequest(id, next, said)
      onChanged()
    } catch (error) {
      // The parent is not told when the update fails, so the row keeps its old status and its
      // buttons.
      alert(tr('Could not update it'), whyNotDone(error, tr('requests')))
    }
  }
  // This only puts the question. The update runs from the button in the dialog, and Cancel has no
  // handler, so it changes nothing.
  const resolve = () =>
    alert(
      tr('Mark resolved?'),
      tr(
        'Resolve it once you have done what was asked — sent the data, corrected it or deleted it.',
      ),
      [
        { text: tr('Cancel'), style: 'cancel' },
        {
          text: tr('Resolved'),
          // The comment is stored as this fixed sentence and goes through tr when the row shows
          // it, so its wording is also a translation key.
          onPress: () => void move('resolved', 'Resolved from the phone'),
        },
      ],
    )
  return (
    <Row first={first}>
      <View style={styles.words}>
        <Body strong>{`${tr(typeLabel(type))} · ${statusLabel(status)}`}</Body>
        <Body>{subject}</Body>
        <Body dim>
          {trf(
            'Raised {0} by {1}{2}{3}',
            shortDate(createdAt),
            trc('role', requestedByRole),
            resolvedAt ? trf(' · resolved {0}', shortDate(resolvedAt)) : '',
            comment ? ` · ${tr(comment)}` : '',
          )}
        </Body>
        {status !== 'resolved' && (
          <View style={styles.buttons}>
            {status === 'open' && (
              <Btn small ghost label={tr('Start')} onPress={() => void move('in-review')} />
            )}
            <Btn small ghost label={tr('Resolved')} onPress={resolve} />
          </View>
        )}
      </View>
    </Row>
  )
}

const styles = StyleSheet.create({
  words: { flex: 1, gap: 2 },
  buttons: { flexDirection: 'row', gap: 8, marginTop: 8 },
})
