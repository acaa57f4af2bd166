/*
 * Stacks the cards that help a shop win customers: the online store, Google reviews, WhatsApp,
 * guides and what is still to come. It loads the shop's phone number once and hands it to both
 * cards that need it. The store card appears only when onOpenStore is given.
 */
import { tr } from '#/i18n/tr'
import { getBusinessProfile } from '#/settings/business/client'
import { getBusiness } from '#/store/sync/business'
import { useLoad } from '#/ui/page/useLoad'
import { ComingSoon } from './ComingSoon'
import { GoogleReviews } from './GoogleReviews'
import { GrowCard } from './GrowCard'
import { GrowGuides } from './GrowGuides'
import { ShopWhatsApp } from './ShopWhatsApp'

interface GrowCardsPanelProps {
  shop: string
  online: boolean
  /** Left out where the shop's trade has no online store. */
  onOpenStore?: (() => void) | undefined
}

/**
 * The profile is looked up by the business id, so the two calls have to run one after the other.
 * With no business the second call is skipped, and a missing profile, address or phone ends in an
 * empty string.
 */
async function shopPhone(): Promise<string> {
  const business = await getBusiness()
  const profile = business && (await getBusinessProfile(business.id))
  return profile?.address?.phone ?? ''
}

/** What helps a shop win customers. */
export function GrowCardsPanel({ shop, online, onOpenStore }: GrowCardsPanelProps) {
  // A standee without a phone number is one all the same.
  const { data: phone = '' } = useLoad(shopPhone)
  return (
    <>
      {onOpenStore && (
        <GrowCard
          icon="store"
          title={tr('Launch your own online store')}
          pill={tr('READY')}
          line={tr(
            'Turn your item catalogue into a shareable storefront. Customers browse and place an order request — and an order request creates no invoice and moves no stock until you turn it into one.',
          )}
          onPress={onOpenStore}
        />
      )}
      <GoogleReviews shop={shop} phone={phone} online={online} />
      <ShopWhatsApp shop={shop} phone={phone} online={online} />
      <GrowGuides />
      <ComingSoon />
    </>
  )
}
