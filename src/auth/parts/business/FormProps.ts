/*
 * The contract of the business form's parts: they read the whole form and send up only the fields
 * that change.
 */
import type { BusinessForm } from '#/auth/setup/rules/businessForm'

export interface FormProps {
  form: BusinessForm
  onChange: (changes: Partial<BusinessForm>) => void
}
