import { useEffect, useState } from 'react'
import { clearWelcome, firstRunGo, onStartTour, welcomePending } from '#/auth/setup/firstRun'
import { useLang } from '#/i18n/useLang'
import { servicesLanding } from '#/trade/rules/tradeSections'
import { useSections } from '#/trade/useSections'
import { useTrade } from '#/trade/useTrade'
import { tourFor } from './rules/tourFor'
import { TourCard } from './TourCard'
import { WelcomeCard } from './WelcomeCard'

/** Welcomes the owner of a new business, and shows the application around whenever that is asked for. */
export function FirstRunHost() {
  const trade = useTrade()
  const sections = useSections()
  const [shown, setShown] = useState<'welcome' | 'tour' | null>(null)
  // Draws the cards again in the new language.
  useLang()

  useEffect(() => {
    let gone = false
    void welcomePending().then((isNew) => {
      if (gone || !isNew) return
      // At once: it is offered once, also to who closes the application now.
      void clearWelcome()
      setShown((now) => now ?? 'welcome')
    })
    return () => {
      gone = true
    }
  }, [])

  useEffect(
    () =>
      onStartTour(() => {
        firstRunGo({ name: 'home' })
        setShown('tour')
      }),
    [],
  )

  const close = () => setShown(null)
  const startBilling = () => {
    close()
    firstRunGo({ name: servicesLanding(trade, sections) })
  }

  if (shown === 'tour') {
    return <TourCard steps={tourFor(trade, sections)} onClose={close} onFinish={startBilling} />
  }
  if (shown === null) return null
  return (
    <WelcomeCard
      onClose={close}
      onBill={startBilling}
      onBringData={() => {
        close()
        firstRunGo({ name: 'importShop' })
      }}
      onTour={() => {
        firstRunGo({ name: 'home' })
        setShown('tour')
      }}
    />
  )
}
