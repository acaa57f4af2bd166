/*
 * Shows a reminder that an archived business can be brought back, with one press to open the
 * details and another to hide it. The signed-in business, its role and the connection decide
 * whether there is a shop to ask for; an effect then waits, reads the archives and stores the
 * first one for the card. The list is held in module state for a few minutes and shared by every
 * mount, while the dismissal is kept in the database for each shop. Both are checked before the
 * server is asked.
 */
import { useEffect, useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { database } from '#/store/database'
import { useConnection } from '#/store/useConnection'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { archiveName, cardArchives, mayRestoreArchive } from '#/settings/account/rules/archives'
import { useBusiness } from '#/settings/business/useBusiness'
import { type ArchivedBusiness, myArchives } from '../client'

/**
 * Milliseconds between the card getting a shop to ask for and the start of the read.
 */
const WAIT_MS = 900
/**
 * Five minutes, in milliseconds. A list of exactly this age already counts as old.
 */
const FRESH_MS = 300_000

/** One list for every card, however often the dashboard is opened. */
let kept: { shop: string; at: number; archives: ArchivedBusiness[] } | null = null

/**
 * The shop's id is part of the key, so hiding the card in one shop leaves it on in another.
 */
const dismissalOf = (shop: string): string => `archive_card_off:${shop}`

/**
 * Rejects when the server request fails; the effect that calls it swallows that, and no card
 * appears. A failed request leaves the previous list in place, so the next call tries again.
 */
async function readArchives(shop: string): Promise<ArchivedBusiness[]> {
  // A dismissal that cannot be read counts as none, so a database error shows the card again
  // rather than stopping the read.
  const isOff = await database.kv.get(dismissalOf(shop)).catch(() => null)
  // Comes before the request, so a hidden card costs no network call.
  if (isOff === '1') return []
  // The first test also covers an empty cache, because undefined differs from every shop id, and
  // so the age is worked out only when there is a list. Read at 12:00:00, a list still serves at
  // 12:04:59 and is asked for again from 12:05:00.
  if (kept?.shop !== shop || Date.now() - kept.at >= FRESH_MS) {
    const { items } = await myArchives()
    // Shop, time and list are replaced together, so one shop's archives can never stand under
    // another shop's id.
    kept = { shop, at: Date.now(), archives: items }
  }
  // The cache holds the server's full answer, and the choice of what suits a card is made anew on
  // each read.
  return cardArchives(kept.archives)
}

/** Reminds the owner that an old business of theirs can come back. */
export function ArchiveCard({ onOpen }: { onOpen: () => void }) {
  const business = useBusiness()
  const { online } = useConnection()
  // Null while the business is being read or unknown, when the role may not restore, or when the
  // phone is offline. Null both stops the effect and hides the card, so losing the connection
  // takes a visible card away.
  const shop = business && mayRestoreArchive(business.role) && online ? business.id : null
  // The shop is stored beside its archive so that a result can be matched with the shop now signed
  // in.
  const [shown, setShown] = useState<{ shop: string; archive: ArchivedBusiness | undefined }>()

  // Runs again when the shop changes, and also when the connection returns, since the shop goes
  // from null back to its id. The wait then starts over.
  useEffect(() => {
    if (!shop) return undefined
    let wanted = true
    const load = async () => {
      // An empty list leaves this undefined, which is stored all the same and draws nothing.
      const [archive] = await readArchives(shop)
      if (wanted) setShown({ shop, archive })
    }
    // The dashboard's own figures come first.
    const timer = setTimeout(() => {
      load().catch(() => {
        // It is no more than a reminder.
      })
    }, WAIT_MS)
    // Clearing the timer stops a read that has not begun; the flag makes one already under way
    // drop its result. Both are needed, as a started request is not cancelled here.
    return () => {
      wanted = false
      clearTimeout(timer)
    }
  }, [shop])

  // After a change of shop the old state lives on until the new read ends. This comparison keeps
  // the former shop's archive off the screen in the meantime.
  const archive = shown?.shop === shop ? shown?.archive : undefined
  if (!shop || !archive) return null
  // The state is cleared first, so the card goes at once without waiting for the database. The
  // stored mark then makes later reads for this shop return an empty list.
  const hide = () => {
    setShown(undefined)
    database.kv.set(dismissalOf(shop), '1').catch(() => {
      // Then it is shown once more.
    })
  }
  // The cross sits beside the pressable words, not inside them, so hiding the card does not also
  // call onOpen.
  return (
    <Card style={styles.card}>
      <Pressable role="button" onPress={onOpen} style={styles.words}>
        <Body strong>
          {trf(
            'Your old business "{0}" is kept safe. Bring it back into this shop?',
            archiveName(archive),
          )}
        </Body>
        <Body>{`${tr('See what is kept')} →`}</Body>
      </Pressable>
      <Pressable role="button" aria-label={tr('Hide this')} hitSlop={10} onPress={hide}>
        <Body>✕</Body>
      </Pressable>
    </Card>
  )
}

/**
 * The words take the width that is left, which keeps the cross at the end of the row.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, gap: 4 },
})
