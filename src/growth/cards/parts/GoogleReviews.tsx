/*
 * Lets the owner save, replace or remove the shop's Google review link, and then offers its code,
 * a switch for printing it on bills, and a standee. A press on save runs the text through
 * checkReviewLink and hands the resulting url to keep, which books the change, reloads the
 * settings and clears the typed text. The reloaded link becomes saved, which in turn makes useLoad
 * ask for the matching code. Removing the link and flipping the print switch go through keep as
 * well, so they share one busy flag and one problem text.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { withPoweredBy } from '#/money/messages'
import type { Keyed } from '#/net/requestHeaders'
import { getPrintSettings, savePrintSettings } from '#/settings/business/client'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { FormLabel } from '#/ui/form/FormLabel'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { useLoad } from '#/ui/page/useLoad'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { Words } from '#/ui/Words'
import { useBooking } from '#/ui/page/useBooking'
import { GROW_WORDS } from '../rules/growWords'
import { checkReviewLink, REVIEW_LINK_MAX, REVIEW_LINK_WORDS } from '../rules/reviewLink'
import { askCode } from './askCode'
import { GrowCard } from './GrowCard'
import { LinkButtons } from './LinkButtons'
import { QrView } from './QrView'
import { Standee } from './Standee'

export interface ReachedShop {
  shop: string
  /**
   * An empty string, not undefined, while the number is still loading or when none is saved.
   */
  phone: string
  online: boolean
}

/** The shop's Google review link, its code on bills and its standee. */
export function GoogleReviews({ shop, phone, online }: ReachedShop) {
  const { data: settings, reload } = useLoadOnline(getPrintSettings, [])
  const saved = settings?.googleReviewUrl ?? ''
  // The code is asked for only with a saved link and a connection; otherwise useLoad gets null in
  // place of a loader. As saved is a dependency, a new link brings a new request for its code.
  const { data: review } = useLoad(saved && online ? () => askCode('review') : null, [
    saved,
    online,
  ])
  // Null means the owner has not touched the box, so the saved link shows. An empty string is a
  // real value, a box that was cleared, which is why text below uses ?? and not ||.
  const [typed, setTyped] = useState<string | null>(null)
  const [warning, setWarning] = useState('')
  // True once the owner has been warned that the present text is not a Google link, so that the
  // next press saves it anyway.
  const [isSure, setIsSure] = useState(false)
  const [done, setDone] = useState('')
  const { busy, problem, book } = useBooking({
    form: 'review link',
    doing: tr('change what prints on bills'),
  })
  const text = typed ?? saved

  // Leave showGoogleReview undefined when only the link changes; the printing choice is then
  // settled inside send. The print switch passes its new value, and removing the link passes
  // false.
  async function keep(googleReviewUrl: string, showGoogleReview?: boolean): Promise<void> {
    setDone('')
    const send = async (keyed: Keyed) => {
      let isShown = showGoogleReview
      if (isShown === undefined) {
        // Without knowing what the owner has chosen, nothing is switched on for them.
        const now = settings ?? (await getPrintSettings().catch(() => null))
        // Printing is switched on only when the settings were read and hold no choice yet. If they
        // hold true or false, or could not be read, isShown stays undefined.
        if (now && now.showGoogleReview === undefined) isShown = true
      }
      // The test is against undefined and not for truth, because false must still be sent when the
      // owner switches printing off. When isShown is undefined, the spread adds nothing and the
      // field is left out of the request.
      return savePrintSettings(
        { googleReviewUrl, ...(isShown !== undefined && { showGoogleReview: isShown }) },
        keyed,
      )
    }
    // When the booking does not go through, everything below is skipped: the typed text and isSure
    // stay as they are, so the owner can press again without retyping.
    if (!(await book(send, { replaces: true }))) return
    setIsSure(false)
    // The reload has to finish before typed goes back to null. In the other order the box would
    // fall back to the old saved link until the new settings arrived.
    await reload()
    setTyped(null)
    setDone(googleReviewUrl ? tr('Saved.') : tr('Link removed.'))
  }

  const press = () => {
    const { code, url } = checkReviewLink(text)
    // A link that is not Google's takes two presses. The first finds isSure false and falls
    // through to the warning, which also turns the button into "Save anyway"; the second finds it
    // true and saves. What is saved is the url from the check, not the raw text.
    if (code === 'ok' || (code === 'not_google' && isSure)) {
      setWarning('')
      void keep(url)
      return
    }
    // Any other failing code sets this back to false, so only the not_google case can be
    // overridden.
    setIsSure(code === 'not_google')
    setWarning(tr(REVIEW_LINK_WORDS[code]))
  }
  return (
    <GrowCard icon="star" title={tr(GROW_WORDS.reviewTitle)} line={tr(GROW_WORDS.reviewLine)}>
      {!online && <Note>{tr('Needs a connection: the link is kept in your books.')}</Note>}
      <View>
        <FormLabel>{tr(GROW_WORDS.reviewLinkLabel)}</FormLabel>
        <Input
          name=""
          aria-label={tr(GROW_WORDS.reviewLinkLabel)}
          placeholder="https://g.page/r/…/review"
          inputMode="url"
          autoCapitalize="none"
          maxLength={REVIEW_LINK_MAX}
          value={text}
          onChangeText={(next) => {
            // Each edit withdraws the warning and the consent with it. Without that, agreeing to
            // one link would let a different one through unasked.
            setTyped(next)
            setWarning('')
            setIsSure(false)
          }}
        />
      </View>
      <Words>{tr(GROW_WORDS.reviewLinkHint)}</Words>
      {warning || problem ? (
        <Words tone="danger" alert>
          {warning || problem}
        </Words>
      ) : null}
      <BtnRow>
        <Btn
          flex={1}
          label={isSure ? tr('Save anyway') : tr('Save link')}
          busy={busy}
          disabled={!online}
          onPress={press}
        />
        {saved !== '' && (
          <Btn
            flex={1}
            kind="ghost"
            label={tr('Remove link')}
            disabled={busy || !online}
            onPress={() => {
              // The box empties at once, before the save is done. After a successful save keep
              // sets typed to null, and by then the reloaded settings decide what the box shows.
              setTyped('')
              setWarning('')
              void keep('', false)
            }}
          />
        )}
      </BtnRow>
      {done ? <Words tone="success">{done}</Words> : null}
      {saved && review?.code && (
        <>
          <View style={styles.code}>
            <QrView q={review.code} label={tr(GROW_WORDS.reviewLinkLabel)} />
            <View style={styles.beside}>
              <LinkButtons url={saved} />
            </View>
          </View>
          <ToggleRow
            first
            label={tr(GROW_WORDS.reviewPrint)}
            value={settings?.showGoogleReview ?? false}
            disabled={busy || !online}
            onChange={(isOn) => void keep(saved, isOn)}
          />
          <Words tone="quiet">{tr(GROW_WORDS.reviewRule)}</Words>
          <Standee
            kind="review"
            shop={shop}
            phone={phone}
            qr={review.code}
            headline={tr(GROW_WORDS.reviewStandee)}
            message={withPoweredBy(trf('Please review {0} on Google: {1}', shop, saved))}
          />
        </>
      )}
    </GrowCard>
  )
}

const styles = StyleSheet.create({
  code: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, alignItems: 'center' },
  beside: { flexGrow: 1, flexBasis: 150 },
})
