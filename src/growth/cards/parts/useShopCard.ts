/*
 * Gathers what a shop's card is made from: loaded facts, what the user types over them, the design
 * and which parts are shown. useNewCard holds that state, and ShopCardPlace hands it to the cards
 * below, which read it with useShopCard. The first card to mount calls want, and only then does
 * readFacts run. Typed texts are kept apart from the facts, so facts that arrive late do not
 * overwrite them.
 */
import { createContext, useContext, useEffect, useState } from 'react'
import { getBusinessProfile } from '#/settings/business/client'
import { getBusiness } from '#/store/sync/business'
import { useLoad } from '#/ui/page/useLoad'
import { getMe } from '../client'
import type { CardDesign } from '../rules/cardSvg'
import { askCode, type CodeAnswer } from './askCode'

/** What can be typed on the card. */
const FIELDS = ['owner', 'tagline', 'phone', 'email', 'website', 'address', 'gstin'] as const
export type CardField = (typeof FIELDS)[number]
type Texts = Readonly<Record<CardField, string>>

interface Facts {
  /**
   * Partial because readFacts has no source for the tagline and the website, which stay empty
   * until they are typed.
   */
  texts: Partial<Texts>
  logo: string | null
  whatsapp: CodeAnswer
  upi: CodeAnswer
}

/**
 * A source that fails leaves its own fields empty and does not fail the whole Promise.all.
 */
const orNull = <T>(asked: Promise<T>): Promise<T | null> => asked.catch(() => null)

async function readFacts(): Promise<Facts> {
  // Asked before the others because the profile needs the business id; without a business the
  // profile is null too.
  const business = await orNull(getBusiness())
  const [profile, me, whatsapp, upi] = await Promise.all([
    business && orNull(getBusinessProfile(business.id)),
    orNull(getMe()),
    askCode('whatsapp'),
    askCode('upi'),
  ])
  const { line1, line2, city, phone, email } = profile?.address ?? {}
  return {
    texts: {
      owner: me?.name ?? '',
      phone: phone ?? '',
      email: email ?? '',
      address: [line1, line2, city, profile?.pincode].filter(Boolean).join(', '),
      gstin: profile?.gstin ?? business?.gstin ?? '',
    },
    logo: profile?.logoUrl ?? null,
    whatsapp,
    upi,
  }
}

/** The shop's card as it is being made: the offer and the business card are drawn from the same one. */
export function useNewCard() {
  const [isWanted, setIsWanted] = useState(false)
  const { data: facts, loading } = useLoad(isWanted ? readFacts : null, [isWanted])
  const [typed, setTyped] = useState<Partial<Texts>>({})
  const [design, setDesign] = useState<CardDesign>('classic')
  const [shown, setShown] = useState({ logo: true, whatsapp: true, upi: true })
  // A field that the user has emptied holds '' and stays empty: ?? falls back on the facts only
  // for a field that was never typed in.
  const textOf = (field: CardField): string => typed[field] ?? facts?.texts[field] ?? ''
  return {
    want: () => setIsWanted(true),
    loading: loading || !isWanted,
    facts,
    textOf,
    type: (field: CardField, text: string) => setTyped((now) => ({ ...now, [field]: text })),
    design,
    setDesign,
    shown,
    show: (what: keyof typeof shown, isOn: boolean) =>
      setShown((now) => ({ ...now, [what]: isOn })),
  }
}

type ShopCard = ReturnType<typeof useNewCard>

export const ShopCardPlace = createContext<ShopCard | null>(null)

/** Nothing is asked before somebody looks at a card. */
export function useShopCard(): ShopCard {
  const card = useContext(ShopCardPlace)
  if (!card) throw new Error('A card is drawn within ShopCardPlace')
  const { want } = card
  // eslint-disable-next-line react-hooks/exhaustive-deps -- once for each time that it is shown
  useEffect(want, [])
  return card
}
