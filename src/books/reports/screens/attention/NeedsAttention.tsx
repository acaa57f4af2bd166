/*
 * Collects what the shop should act on into one card: late customers, licences, market tasks,
 * stock below zero, turnover limits, details missing on bills, tax dates and unsent bills. Five of
 * the sources come from useAttention and may be unread, still loading or failed; the rest arrive
 * as props or from other hooks. The rows are drawn from whatever is known, then a line stands for
 * what is not. The message that nothing is needed appears just when all the sources were read and
 * nothing was counted.
 */
import { Pressable, StyleSheet } from 'react-native'
import { formatPaise } from '#/billing/units'
import { periodOfEntry } from '#/tax/returns/rules/returnPeriods'
import { getLang, tr, trf } from '#/i18n/tr'
import { licenceDaysLine } from '#/settings/business/documents/rules/daysLine'
import type { DashboardKey } from '#/shell/menuRoutes'
import { FORM_LABEL } from '#/tax/compliance/client'
import { type TurnoverWarning, turnoverNeed } from '#/tax/returns/rules/limitLines'
import { dateText, shortDate } from '#/ui/dates'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { alpha, useTheme } from '#/ui/theme/theme'
import { asOfLabel, asOfNote } from '#/books/reports/parts/asOf'
import { CardHead } from '../home/CardHead'
import { useShopName } from '#/billing/useSeller'
import { ViewAll } from '../home/ViewAll'
import { AttentionRow } from './AttentionRow'
import { mandiTasks } from './mandiTasks'
import { OverdueRow } from './OverdueRow'
import { useMissingOnBills } from './useMissingOnBills'
import { useAttention } from './useAttention'

interface NeedsAttentionProps {
  online: boolean
  /** Bills of this phone that the server refused, and those that still wait for it. */
  unsent: { review: number; waiting: number } | undefined
  /** The limits of turnover that the shop nears or has passed. */
  turnover: readonly TurnoverWarning[] | undefined
  canOpen: (key: DashboardKey) => boolean
  onSelect: (key: DashboardKey) => void
}

/**
 * Caps what the card shows. The first entries are taken as they come, so the order of the source
 * decides which ones make it.
 */
const MOST_LICENCES = 3
const MOST_RETURNS = 2

/** What the shop should act on now; each row leads to where that is done. */
export function NeedsAttention({
  online,
  unsent,
  turnover = [],
  canOpen,
  onSelect,
}: NeedsAttentionProps) {
  const t = useTheme()
  const shop = useShopName() || 'our shop'
  const { overdue, licences, belowZero, taxDates, mandi } = useAttention(online, canOpen)
  const late = overdue.data?.rows ?? []
  const ending = (licences.data ?? []).slice(0, MOST_LICENCES)
  // A number of items, not a list: it fills one row, however high it is.
  const missing = belowZero.data ?? 0
  const returns = (taxDates.data ?? []).slice(0, MOST_RETURNS)
  const { review = 0, waiting = 0 } = unsent ?? {}
  const yard = mandi.data ? mandiTasks(mandi.data) : []
  const lacking = useMissingOnBills()
  // Adds up rows and plain numbers alike: 2 late customers and 3 waiting bills give 5. That is no
  // number of rows, but the sum is just compared with 0.
  const count =
    late.length +
    lacking.length +
    ending.length +
    yard.length +
    turnover.length +
    returns.length +
    missing +
    review +
    waiting
  // Sources without a known answer. Their data fell back to empty above, so without this check a
  // failed read would look like good news.
  const unread = [overdue, licences, belowZero, taxDates, mandi].filter(({ isKnown }) => !isKnown)
  // Also decides the border, which takes the warning colour for as long as something is open or
  // unknown.
  const isCalm = unsent !== undefined && unread.length === 0 && count === 0

  /** Stands for what could not be read: that is not the same as nothing. */
  function gap() {
    if (unread.length === 0) return null
    // Offline, the hint about the internet waits until none of the unread sources is still being
    // read.
    if (!online && !unread.some(({ reading }) => reading)) {
      return (
        <Body>{tr('Needs the internet — these figures come from your books on the server.')}</Body>
      )
    }
    const failed = unread.filter(({ error }) => error)
    // Nothing has failed, so the rest is still loading. The placeholder rows show just when the
    // card has counted nothing; beside real rows they are left out.
    if (failed.length === 0) return count === 0 && <LoadingRows rows={2} />
    return (
      <Pressable
        role="button"
        hitSlop={12}
        onPress={() => {
          // Asks again for the failed sources alone and leaves the others as they are.
          for (const { reload } of failed) reload()
        }}
      >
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
      {overdue.asOf !== null && (
        <Body dim style={styles.asOf}>
          {trf('As of {0}{1}', asOfLabel(overdue.asOf), asOfNote(online, overdue.refreshing))}
        </Body>
      )}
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
      {yard.map(({ opens, ...task }) => (
        <AttentionRow key={task.action} {...task} onPress={() => onSelect(opens)} />
      ))}
      {missing > 0 && (
        <AttentionRow
          text={trf('{0} item(s) are sold below zero stock', missing)}
          tone="warning"
          action={tr('Check stock')}
          onPress={() => onSelect('inventory')}
        />
      )}
      {turnover.map((warning) => (
        <AttentionRow
          key={warning.code}
          text={turnoverNeed(warning, tr, trf, shortDate)}
          tone={warning.passedOn ? 'danger' : 'warning'}
          action={canOpen('business') ? tr('Your business') : undefined}
          onPress={() => onSelect('business')}
        />
      ))}
      {lacking.length > 0 && (
        <AttentionRow
          text={trf('Missing on your bills: {0}', lacking.map((name) => tr(name)).join(', '))}
          tone="warning"
          action={canOpen('business') ? tr('Your business') : undefined}
          onPress={() => onSelect('business')}
        />
      )}
      {returns.map(({ form, dueDate, overdue: isLate, toPayPaise, ...entry }) => (
        <AttentionRow
          key={entry.key}
          text={[
            trf(
              isLate ? '{0} {1} — overdue since {2}' : '{0} {1} — due {2}',
              tr(FORM_LABEL[form]),
              periodOfEntry(entry),
              dateText(dueDate, getLang(), { year: false }),
            ),
            // It may have been paid since an older copy was read.
            ...(toPayPaise && taxDates.asOf === null
              ? [trf('{0} to pay', formatPaise(toPayPaise))]
              : []),
          ].join(' · ')}
          tone={isLate ? 'danger' : 'warning'}
          action={tr('See all dates')}
          onPress={() => onSelect('gstCompliance')}
        />
      ))}
      {review > 0 && (
        <AttentionRow
          text={trf('{0} bill(s) need review', review)}
          tone="danger"
          action={tr('View all')}
          onPress={() => onSelect('invoices')}
        />
      )}
      {waiting > 0 && <AttentionRow text={trf('{0} awaiting sync', waiting)} />}
      {gap()}
      {isCalm && <Body>{tr('Nothing needs you right now.')}</Body>}
    </Card>
  )
}

const styles = StyleSheet.create({ asOf: { marginTop: -4, marginBottom: 8 } })
