import { replaceFormWithResult, isScreenInFront } from '@/core/navigation'
import type { RouteName } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'
import { toast } from '@/ui/feedback/toast'
import { closeFormPopup } from './useCloseWhenReopened'

/**
 * Replaces the screens of a submitted form with its result screen, so that Back can't return to the form. If the
 * customer has closed the form or opened another screen since, a toast confirms the request.
 * Call it as `showFormResult(form, result, params)`. `form` is the form's screen, or a list of its screens in order.
 * `params` are the parameters of the screen `result`.
 */
export function showFormResult<Name extends RouteName>(
  ...formAndResult: Parameters<typeof replaceFormWithResult<Name>>
) {
  const [form, result] = formAndResult
  if (!replaceFormWithResult(...formAndResult) || !isScreenInFront(result))
    toast.show(i18n.t('common:submit_successfully'))
  // Called last, because the result takes the form's place in the stack.
  closeFormPopup([form].flat().at(-1)!)
}
