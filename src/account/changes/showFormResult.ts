import { replaceFormWithResult, isInFront } from '@/core/navigation'
import type { RouteName } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'
import { toast } from '@/ui/feedback/toast'
import { closePopupOf } from './useCloseWhenReopened'

/**
 * Replaces a sent form by its result, so that Back can't return to it. If the customer is on another screen by then, a
 * toast confirms it.
 */
export function showFormResult<Name extends RouteName>(...formAndResult: Parameters<typeof replaceFormWithResult<Name>>) {
  const [form, result] = formAndResult
  if (!replaceFormWithResult(...formAndResult) || !isInFront(result)) toast.show(i18n.t('common:submit_successfully'))
  // Closed last, because the result takes the form's place in the stack.
  closePopupOf([form].flat().at(-1)!)
}
