/*
 * Picks the component that offers the choices for the setting named in the change, and hands it
 * all the props untouched.
 */
import type { ComponentType } from 'react'
import type { GuideSetting } from '#/assistant/rules/guideCan'
import type { ChangeCardProps } from '../parts/cardProps'
import { AlertChoices } from './AlertChoices'
import { ColourChoices } from './ColourChoices'
import { LanguageChoices } from './LanguageChoices'
import { PrintChoices } from './PrintChoices'
import { TemplateChoices } from './TemplateChoices'
import { ThemeChoices } from './ThemeChoices'

/**
 * Typed as a full Record, so a new GuideSetting will not compile until it has a component here.
 */
const CHOICES: Readonly<Record<GuideSetting, ComponentType<ChangeCardProps>>> = {
  invoice_template: TemplateChoices,
  bill_colour: ColourChoices,
  theme: ThemeChoices,
  language: LanguageChoices,
  print_option: PrintChoices,
  notification: AlertChoices,
}

/** A setting of which one of several is chosen, by its number or by a press. */
export function ChangeCard(props: ChangeCardProps) {
  // The capital letter matters: JSX would take a lower case name for a built-in element.
  const Offered = CHOICES[props.change.setting]
  return <Offered {...props} />
}
