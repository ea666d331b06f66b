import { replaceFormWithResult, isInFront } from '@/core/navigation'
import type { RouteName } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'
import { toast } from '@/ui/feedback/toast'
import { closeQuestionOf } from './onlyOne'

/** Nobody gets back to a form that was sent. Whoever has left it meanwhile hears that it arrived, and stays where they are. */
export function showResult<Name extends RouteName>(...formAndResult: Parameters<typeof replaceFormWithResult<Name>>) {
  const [form, result] = formAndResult
  if (!replaceFormWithResult(...formAndResult) || !isInFront(result)) toast.show(i18n.t('common:submit_successfully'))
  // Only now: what closed before would leave its result no place.
  closeQuestionOf([form].flat().at(-1)!)
}
