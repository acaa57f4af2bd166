import type { ReactNode } from 'react'
import { tr } from '#/i18n/tr'
import { runBackGuards } from '#/shell/backGuards'
import { useConnection } from '#/store/useConnection'
import { Page } from '#/ui/page/Page'

interface RegisterPageProps {
  title: string
  onBack: () => void
  children: ReactNode
}

/** The arrow does what the phone's back button does: a form in the register asks before it goes. */
export function RegisterPage({ title, onBack, children }: RegisterPageProps) {
  const { online } = useConnection()
  return (
    <Page
      title={title}
      sub={tr('From your books, not this phone')}
      onBack={() => {
        if (!runBackGuards()) onBack()
      }}
      online={online}
    >
      {children}
    </Page>
  )
}
