/*
 * Lists the products on offer as check boxes and, once the credit card is ticked, adds the choices
 * that belong to it. The form's values drive what is visible: a tick changes a field,
 * `useFieldValue` reads it, and `CardChoices` appears or goes. The collection method and the
 * branch depend on each other, so `chooseCollection` keeps them in step, with the help of the
 * `CollectionPicker` route. Promo codes are only passed up to the parent, which returns the
 * verdict as a property.
 */
import { View } from 'react-native'
import { termTextsSelector } from '@/core/content/terms'
import { goBack, navigate } from '@/core/navigation'
import { branchesSelector } from '@/core/reference/optionSlice'
import { useAppSelector } from '@/core/store'
import { cardCollectionMethod } from '@/core/tables/crossSell'
import type { CROSS_SELL_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormHeading } from '@/forms/kit/FormHeading'
import { RegisteredControl } from '@/forms/kit/RegisteredControl'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import { useControlRef, useField } from '@/forms/useField'
import { useFieldValue } from '@/forms/useForm'
import { useLanguage, useTexts } from '@/i18n/translator'
import { makeStyle } from '@/ui/dimensions'
import type { WelcomeGift } from './crossSellSlice'
import { ProductCheckBox } from './ProductCheckBox'
import { productConfig, type ProductCode } from './products'
import { PromotionField } from './PromotionField'
import { WelcomeGiftList } from './WelcomeGiftList'

/**
 * Looked up by the form's name, so the field names used below are checked against this form.
 */
type ProductValues = FormValues[typeof CROSS_SELL_FORM]

type SelectProductFormProps = {
  products: readonly ProductCode[]
  /** Called when the customer leaves the field or presses its button. */
  onSubmitPromoCode: (code?: string) => void
  /** Whether the lender accepts the promo code. Null while that is unknown. */
  promotionCodeValid: boolean | null
  welcomeGifts: readonly WelcomeGift[]
  enabledWelcomeGift: boolean
  enabledPromoCode: boolean
}

/** Shows the products that are on offer. For the credit card also its promo code, gift and delivery. */
export function SelectProductForm({ products, ...card }: SelectProductFormProps) {
  const t = useTexts('crossSell')
  const style = useStyle()
  const content = useAppSelector(termTextsSelector)
  // Follows the field and not `products`, so the extra choices come and go with the tick.
  const hasCard = useFieldValue(useFormContext<ProductValues>(), 'checkBoxCreditCard')
  return (
    <View style={style.page}>
      <FormHeading text={t('page_description')} style={style.heading} />
      {products.map(code => {
        // `key` is the prefix of the product's texts, while React's own key is the code. The icon
        // gets a capital letter because JSX takes a lower-case tag for a built-in element.
        const { fieldName, key, labelStyle, icon: Icon } = productConfig[code]
        // Texts are found by a composed name: the part `NAME` of a product with the key `X` is
        // `X_CHECKBOX_NAME`. An unknown name gives an empty text. The content holds line breaks as
        // a backslash and an `n`, which become real ones here.
        const textOf = (part: string) => (content[`${key}_CHECKBOX_${part}`] ?? '').replaceAll('\\n', '\n')
        return (
          <ProductCheckBox
            key={code}
            name={fieldName}
            title={textOf('NAME')}
            description={textOf('DESC')}
            label={textOf('LABEL')}
            note={textOf('NOTE')}
            labelStyle={labelStyle}
            icon={<Icon height={18} />}
          />
        )
      })}
      {hasCard && <CardChoices {...card} />}
    </View>
  )
}

/**
 * The labels are keys with their namespace, not finished texts, because no translator is at hand
 * outside a component.
 */
const COLLECTION_METHODS = [
  { value: cardCollectionMethod.MAIL, label: 'crossSell:collection_methods.delivery' },
  { value: cardCollectionMethod.BRANCH, label: 'crossSell:collection_methods.pick_up' },
]

/**
 * A component of its own, so that its hooks run only while the card is ticked.
 */
function CardChoices({
  onSubmitPromoCode,
  promotionCodeValid,
  welcomeGifts,
  enabledWelcomeGift,
  enabledPromoCode,
}: Omit<SelectProductFormProps, 'products'>) {
  const t = useTexts('crossSell')
  const style = useStyle()
  const form = useFormContext<ProductValues>()
  const promoCode = useFieldValue(form, 'promoCode')
  const gift = useField<WelcomeGift>('welcomeGift')
  // Reads the form at the moment of the call, so the code is current even if the last input hasn't
  // been rendered yet. It serves both the button and leaving the field. `PromotionField` avoids
  // sending twice by only closing the keyboard when the field has focus.
  const sendPromoCode = () => onSubmitPromoCode(form.getValues().promoCode)

  const isCollected = useFieldValue(form, 'cardCollectMethod') === cardCollectionMethod.BRANCH
  const branchCode = useFieldValue(form, 'cardCollectBranch')
  // The form stores only the branch's code. The name is looked up in the list for the current
  // language, so it changes along with the language.
  const branches = useAppSelector(branchesSelector)[useLanguage()]

  // Delivery by mail clears the branch, or an earlier choice would stay in the form. For
  // collection the picker opens, and its callback stores the code and then goes back, since the
  // picker doesn't close itself. If the customer leaves the picker without a pick, the branch
  // stays as it was: after mail it is undefined, and no branch name is shown.
  function chooseCollection(method: string) {
    if (method !== cardCollectionMethod.BRANCH) return form.setValue('cardCollectBranch', undefined)
    navigate(ROUTES.CollectionPicker, {
      onValueSelected(branch) {
        form.setValue('cardCollectBranch', branch.branchCode)
        goBack()
      },
    })
  }
  return (
    <View style={style.card}>
      <PromotionField
        enabled={enabledPromoCode}
        currentPromoCode={promoCode}
        isValid={promotionCodeValid}
        onSubmit={sendPromoCode}
        onBlur={sendPromoCode}
      />
      <RegisteredControl field={gift} style={style.gifts}>
        <WelcomeGiftList
          enabled={enabledWelcomeGift}
          listHeading={t('gift_selection_heading')}
          welcomeGifts={welcomeGifts}
          selectedGift={gift.value}
          errorMsg={gift.errorText}
          firstGiftRef={useControlRef(gift)}
          onSelectGift={gift.onChange}
        />
      </RegisteredControl>
      <FormDropdown
        name="cardCollectMethod"
        // The branch has no field of its own, so its error is shown here.
        errorFieldName={isCollected ? 'cardCollectBranch' : undefined}
        label={t('collection_methods.collection_title')}
        data={COLLECTION_METHODS}
        displayValue={isCollected ? branches.find(branch => branch.branchCode === branchCode)?.name : undefined}
        onPressSingleItem={chooseCollection}
      />
    </View>
  )
}

/**
 * On phones the heading has the same side margin of 20 as the product cards. On tablets it has
 * none.
 */
const useStyle = makeStyle(({ isTablet }) => ({
  page: { paddingTop: 8, paddingBottom: 40 },
  heading: { marginHorizontal: isTablet ? 0 : 20 },
  card: { marginTop: 16, paddingHorizontal: 20 },
  gifts: { marginBottom: 16 },
}))
