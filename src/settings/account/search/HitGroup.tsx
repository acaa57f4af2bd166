/*
 * Shows the hits of one search scope as a labelled card, one row for each record. `routeOfHit`
 * turns a hit into a route, `canOpen` decides whether its row can be pressed, and a press hands
 * the route to `onOpen`. Drafts take a detour through `openDraft`, because the same bill may also
 * be stored on this phone.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { useCategoryName } from '#/documents/purchases/expenses/useCategoryChips'
import { tr } from '#/i18n/tr'
import { findLocalInvoice } from '#/sell/bill/localFinders'
import type { Route } from '#/shell/areas'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { SearchGroup } from './client'
import { routeOfHit } from './routeOfHit'
import { SCOPE_WORDS } from './rules/searchRules'

interface HitGroupProps {
  group: SearchGroup
  onOpen: (route: Route) => void
  canOpen: (route: Route) => boolean
}

/** A draft that this phone has written itself is put right there. */
async function openDraft(serverInvoiceId: string, onOpen: HitGroupProps['onOpen']): Promise<void> {
  // The hit carries the server's id, while a bill on the phone has an id of its own. The lookup
  // waits for the press, so a bill stored after the search is still found.
  const own = await findLocalInvoice(serverInvoiceId)
  // The two routes take different ids: `invoice` gets the phone's, `draftInvoice` the server's.
  onOpen(own ? { name: 'invoice', id: own.id } : { name: 'draftInvoice', serverInvoiceId })
}

export function HitGroup({ group: { scope, hits }, onOpen, canOpen }: HitGroupProps) {
  const t = useTheme()
  const categoryName = useCategoryName()
  // This has to stay below the hooks, which React needs in the same order in every render, even
  // when a group loses its last hit.
  if (hits.length === 0) return null
  const { label, mark } = SCOPE_WORDS[scope]
  return (
    <View style={styles.group}>
      <Label>{tr(label).toUpperCase()}</Label>
      <Card flush>
        {hits.map((hit, at) => {
          const route = routeOfHit(scope, hit)
          // A hit that may not be opened stays in the list, without the arrow and without a
          // reaction to a press. For a draft the question is asked about `draftInvoice`, even if
          // the press then leads to the phone's own `invoice`.
          const opens = canOpen(route)
          // An amount of 0 is shown, as only null and undefined leave it out; an empty subtitle
          // takes up no line.
          return (
            <Pressable
              key={hit.id}
              role="button"
              disabled={!opens}
              onPress={() =>
                route.name === 'draftInvoice'
                  ? void openDraft(route.serverInvoiceId, onOpen)
                  : onOpen(route)
              }
              style={({ pressed }) => [
                styles.row,
                at > 0 && [styles.line, { borderTopColor: t.divider }],
                pressed && { backgroundColor: t.hover },
              ]}
            >
              <Text style={[styles.mark, { color: t.accentInk }]}>{mark}</Text>
              <View style={styles.words}>
                <Text numberOfLines={1} style={[styles.title, { color: t.textPrimary }]}>
                  {scope === 'expenses' ? categoryName(hit.title) : hit.title}
                </Text>
                {hit.subtitle ? (
                  <Text numberOfLines={1} style={[styles.small, { color: t.textTertiary }]}>
                    {hit.subtitle}
                  </Text>
                ) : null}
              </View>
              {hit.amountPaise != null && (
                <Money style={[styles.title, { color: t.textPrimary }]}>
                  {formatPaise(hit.amountPaise)}
                </Money>
              )}
              {opens && <Text style={{ color: t.textTertiary }}>›</Text>}
            </Pressable>
          )
        })}
      </Card>
    </View>
  )
}

const styles = StyleSheet.create({
  group: { marginBottom: 18 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 54,
    paddingHorizontal: 14,
  },
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  mark: { width: 18, textAlign: 'center', fontSize: 15 },
  words: { flex: 1, minWidth: 0, gap: 2, paddingVertical: 8 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  small: { fontFamily: fonts.medium, fontSize: textSize.small },
})
