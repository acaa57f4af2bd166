import { Pressable } from 'react-native'
import { tr, trf } from '../../../../i18n/tr'
import { licenceDaysLine } from '../../../../settings/business/documents/rules/daysLine'
import type { DashboardKey } from '../../../../shell/menuRoutes'
import { LoadingRows } from '../../../../ui/compact/LoadingRows'
import { Body } from '../../../../ui/page/Body'
import { Card } from '../../../../ui/page/Card'
import { alpha, useTheme } from '../../../../ui/theme/theme'
import { asOfLabel, asOfNote } from '../../parts/asOf'
import { CardHead } from '../home/CardHead'
import { useShopName } from '../home/useShopName'
import { ViewAll } from '../home/ViewAll'
import { AttentionRow } from './AttentionRow'
import { OverdueRow } from './OverdueRow'
import { useAttention } from './useAttention'

interface NeedsAttentionProps {
  online: boolean
  /** Bills of this phone that the server refused, and those that still wait for it. */
  unsent: { review: number; waiting: number } | undefined
  canOpen: (key: DashboardKey) => boolean
  onSelect: (key: DashboardKey) => void
}

const MOST_LICENCES = 3

/** What the shop should act on now; each row leads to where that is done. */
export function NeedsAttention({ online, unsent, canOpen, onSelect }: NeedsAttentionProps) {
  const t = useTheme()
  const shop = useShopName() || 'our shop'
  const { overdue, licences, belowZero } = useAttention(online, canOpen)
  const late = overdue.data?.rows ?? []
  const ending = (licences.data ?? []).slice(0, MOST_LICENCES)
  const missing = belowZero.data ?? 0
  const { review = 0, waiting = 0 } = unsent ?? {}
  const isCalm =
    unsent !== undefined &&
    [overdue, licences, belowZero].every(({ isKnown }) => isKnown) &&
    late.length + ending.length + missing + review + waiting === 0

  function state() {
    if (overdue.isKnown) {
      return (
        overdue.asOf !== null && (
          <Body dim>
            {trf('As of {0}{1}', asOfLabel(overdue.asOf), asOfNote(online, overdue.refreshing))}
          </Body>
        )
      )
    }
    if (overdue.reading || (online && !overdue.error)) return <LoadingRows rows={2} />
    if (!online) {
      return (
        <Body>{tr('Needs the internet — these figures come from your books on the server.')}</Body>
      )
    }
    return (
      <Pressable role="button" onPress={overdue.reload} hitSlop={12}>
        <Body>{tr('Could not load. Tap to try again.')}</Body>
      </Pressable>
    )
  }

  return (
    <Card style={!isCalm && { borderColor: alpha(t.warning, 0.45) }}>
      <CardHead
        title={tr('Needs attention')}
        right={canOpen('collection') && <ViewAll onPress={() => onSelect('collection')} />}
      />
      {state()}
      {late.map((customer) => (
        <OverdueRow key={customer.contactId} customer={customer} shop={shop} />
      ))}
      {ending.map(({ id, name, status, daysUntilExpiry }) => (
        <AttentionRow
          key={id}
          text={`${name} — ${licenceDaysLine(daysUntilExpiry)}`}
          tone={status === 'EXPIRED' ? 'danger' : 'warning'}
          action={tr('Licences')}
          onPress={() => onSelect('documents')}
        />
      ))}
      {missing > 0 && (
        <AttentionRow
          text={trf('{0} item(s) are sold below zero stock', missing)}
          tone="warning"
          action={tr('Check stock')}
          onPress={() => onSelect('inventory')}
        />
      )}
      {review > 0 && (
        <AttentionRow
          text={trf('{0} bill(s) need review', review)}
          tone="danger"
          action={tr('View all')}
          onPress={() => onSelect('invoices')}
        />
      )}
      {waiting > 0 && <AttentionRow text={trf('{0} awaiting sync', waiting)} />}
      {isCalm && <Body>{tr('Nothing needs you right now.')}</Body>}
    </Card>
  )
}
