/*
 * Shows the form controls one by one, the pieces around them, and whole form screens. `KitForm`
 * gives a sample a local form, and `States` uses it to put one control into four conditions side
 * by side. `TenFields` and `TwoFields` build complete screens and count renders. `Stored` works
 * differently: together with the exported screens `KitStep` and `KitEdit` it reads and changes the
 * app's shared form store under `RESIDENTIAL_FORM`, so its values outlive the screens that wrote
 * them.
 */
import { useNavigation } from '@react-navigation/native'
import { useEffect, useMemo, useRef, useState, type ComponentType, type ReactNode } from 'react'
import { View, type TextInput } from 'react-native'
import { mixed, number, object, string, type AnyObjectSchema } from 'yup'
import { IamSmartMark } from '@/assets/pictures/IamSmartMark'
import { RESIDENTIAL_FORM } from '@/core/tables/formNames'
import { CheckBoxOption } from '@/forms/checks/CheckBoxOption'
import { Form, useExpandOnErrors, useSubmitForm } from '@/forms/Form'
import { formStore, useFormState } from '@/forms/formStore'
import { AmountInput } from '@/forms/inputs/AmountInput'
import { DateInput } from '@/forms/inputs/DateInput'
import { DollarInput } from '@/forms/inputs/DollarInput'
import { FormInput } from '@/forms/inputs/FormInput'
import { IDInput } from '@/forms/inputs/IDInput'
import { Input } from '@/forms/inputs/Input'
import { MobileInput } from '@/forms/inputs/MobileInput'
import { Bubble } from '@/forms/kit/Bubble'
import { EditFooter } from '@/forms/kit/EditFooter'
import { BottomFade, TopFade } from '@/forms/kit/Fades'
import { Field, Row } from '@/forms/kit/Field'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormHeading } from '@/forms/kit/FormHeading'
import { FormProgressFooter } from '@/forms/kit/FormProgressFooter'
import { FormResetFooter } from '@/forms/kit/FormResetFooter'
import { FormSection } from '@/forms/kit/FormSection'
import { Separator, SeparatorRounded } from '@/forms/kit/Separator'
import { deviceBindingPersonalInfoSchema, zolvaLoginSchema } from '@/forms/validation'
import type { AnyFieldName } from '@/forms/formValues'
import { useForm, useLocalForm } from '@/forms/useForm'
import { useTexts, type TextKey } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { Text } from '@/ui/Text'
import { RenderCount, useRenderCounter } from './renderCounter'
import type { KitSample } from './samples'

/**
 * The number and its check digit are separate parts of one field value. The digit fits: with 36
 * for the blank in front and 10 for A, the weights 9 to 2 give 324 + 80 + 77 = 481, which leaves 8
 * when divided by 11, and 11 - 8 = 3.
 */
const hkid = { idNum: 'A123456', checksum: '3' }

/** Shows a form that isn't stored. With `judged`, its errors are visible from the start. */
export function KitForm({
  values,
  schema,
  judged = false,
  children,
}: {
  /**
   * Keys are field names. Fields without a key here start without a value.
   */
  values?: object
  schema?: AnyObjectSchema
  /**
   * Has an effect only together with a schema that the values violate.
   */
  judged?: boolean
  children: ReactNode
}) {
  // The form belongs to this component, so two samples with the same field names don't share
  // values.
  const form = useLocalForm({ initialValues: values, schema })
  const { validateAll } = form
  // Validation has to wait for the mount, as it changes what is shown. The effect depends on
  // `validateAll` and not on `form`, so a new form object alone doesn't validate again.
  useEffect(() => {
    if (judged) validateAll()
  }, [judged, validateAll])
  return <Form form={form}>{children}</Form>
}

/** Returns a name for a field that no form of the app has. */
export const toFieldName = (name: string) => name as AnyFieldName

/**
 * Shares its name with the component below, which TypeScript allows because types and values have
 * separate namespaces. `label` and `error` are translation keys, not texts; `value` is unknown
 * because its shape depends on the control: a string, a number or the parts of an identity card.
 */
type States = {
  control: ComponentType<{ name: AnyFieldName; label?: string; disabled?: boolean; placeholder?: string }>
  label: TextKey
  value: unknown
  error: TextKey
  placeholder?: string
}

/** Shows a control that is empty, filled, invalid and disabled. */
function States({ control: Control, label, value, error, placeholder }: States) {
  const t = useTexts()
  // The test fails for whatever value it gets, so 'wrong' shows its error although it holds the
  // same value as 'filled'. The other three names aren't in the schema and stay without errors.
  // `mixed()` accepts the values of all the controls, and the memo keeps one schema until `error`
  // changes.
  const schema = useMemo(() => object({ wrong: mixed().test('wrong', error, () => false) }), [error])
  return (
    <KitForm schema={schema} values={{ filled: value, wrong: value, locked: value }} judged>
      <Control name={toFieldName('empty')} label={t(label)} placeholder={placeholder} />
      <Control name={toFieldName('filled')} label={t(label)} />
      <Control name={toFieldName('wrong')} label={t(label)} />
      <Control name={toFieldName('locked')} label={t(label)} disabled />
    </KitForm>
  )
}

/**
 * Messages are translation keys. The one for the smallest amount also carries a parameter, so it
 * is an object, cast because yup's types expect a string. Its '1,000' is written by hand and must
 * change together with the limit: 999 is refused, 1000 passes. The identity card is one field with
 * one error, so a single test checks both parts; if the field is untouched, yup supplies an object
 * with undefined parts, and the test fails without throwing. Names in Chinese, the flat and the
 * estate have no rule and may stay empty.
 */
const personSchema = object({
  englishSurname: string()
    .required('personalInfo:form_error_invalid_surname_en')
    .matches(/^[A-Za-z ]+$/, 'personalInfo:form_error_invalid_surname_en_format'),
  englishGivenName: string().required('personalInfo:form_error_invalid_given_name_en'),
  hkid: object({ idNum: string(), checksum: string() }).test(
    'complete',
    'personalInfo:form_error_invalid_hkid',
    value => !!value.idNum && !!value.checksum,
  ),
  mobilePhoneNo: string()
    .required('mobileVerification:form_error_invalid_mobile')
    .min(8, 'mobileVerification:form_error_invalid_mobile_length'),
  loanAmount: number()
    .required('loanRequest:form_error_invalid_amount')
    .min(1000, { key: 'loanRequest:form_error_invalid_amount_min', options: { amount: '1,000' } } as unknown as string),
  floor: string().required('residential:form_error_invalid_floor'),
})

/** Shows how a form screen is built. It counts how often most of its fields are rendered. */
function TenFields() {
  const t = useTexts('personalInfo')
  // Shared by the probes below and by `RenderCount`, which displays the result.
  const redraws = useRenderCounter()
  const form = useLocalForm({ schema: personSchema })
  // Lets the keyboard's "next" key move from the surname to the given name.
  // `submitBehavior="submit"` keeps the surname from losing focus by itself, so the keyboard
  // doesn't close in between.
  const givenName = useRef<TextInput>(null)
  // Makes a successful submit visible, as this form sends its values nowhere.
  const [sent, setSent] = useState(0)
  // Spread into a field, this sets its name and a container style from the counter under the same
  // name. `IDInput` and `MobileInput` are used without it, so eight of the ten fields are counted.
  const probe = (name: AnyFieldName) => ({ name, containerStyle: redraws.probe(name) })
  return (
    <FormContainer
      form={form}
      onSubmit={() => setSent(count => count + 1)}
      footer={<FormFooter progress={25} stepLabel={t('common:loan_information')} />}
    >
      <FormSection>
        <FormHeading text={t('form_header_skip_idv')} />
        <RenderCount of={redraws} />
        <Text size={10} align="center">
          Sent {sent}
        </Text>
        <FormInput
          {...probe('englishSurname')}
          label={t('form_surname_en_label')}
          autoCapitalize="characters"
          autoComplete="family-name"
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => givenName.current?.focus()}
          noChinese
        />
        <FormInput
          {...probe('englishGivenName')}
          ref={givenName}
          label={t('form_given_name_en_label')}
          autoComplete="given-name"
          noChinese
        />
        <View style={{ flexDirection: 'row' }}>
          <FormInput {...probe('chineseSurname')} left label={t('form_surname_tc_label')} />
          <FormInput {...probe('chineseGivenName')} right label={t('form_given_name_tc_label')} />
        </View>
        <IDInput name="hkid" label={t('form_hkid_label')} />
        <MobileInput name="mobilePhoneNo" label={t('mobileVerification:form_mobile_label')} />
        <AmountInput
          {...probe('loanAmount')}
          label={t('loanRequest:how_much_loan_amount_title')}
          maxLength={7}
          clearable
        />
        <View style={{ flexDirection: 'row' }}>
          <FormInput {...probe('flatOrRoom')} left label={t('residential:form_room_label')} maxLength={4} noChinese />
          <FormInput {...probe('floor')} right label={t('residential:form_floor_label')} maxLength={4} noChinese />
        </View>
        <FormInput {...probe('estateOrGarden')} label={t('residential:form_estate_label')} />
      </FormSection>
    </FormContainer>
  )
}

/**
 * Uses the app's own login schema, unlike the sample above, so a change to those rules shows here
 * as well.
 */
function TwoFields() {
  const t = useTexts('zolva')
  const redraws = useRenderCounter()
  const form = useLocalForm({ schema: zolvaLoginSchema })
  // The same pattern as in `TenFields`; here both fields are counted.
  const probe = (name: AnyFieldName) => ({ name, containerStyle: redraws.probe(name) })
  return (
    <FormContainer form={form} footer={<FormFooter showProgress={false} />}>
      <FormSection>
        <RenderCount of={redraws} />
        <FormInput {...probe('username')} label={t('username')} autoComplete="username" />
        <FormInput {...probe('password')} label={t('password')} secureText autoComplete="current-password" />
      </FormSection>
    </FormContainer>
  )
}

/** Fields with values from iAM Smart. A field that the user changes loses its icon. */
function FilledBySmart() {
  const t = useTexts('personalInfo')
  // Concerns the surname only. The other two fields are disabled and keep their icon.
  const [isChanged, setChanged] = useState(false)
  // One element used in three places. For a changed surname `!isChanged && mark` becomes false,
  // which React draws as nothing.
  const mark = <IamSmartMark width={24} testID="iam-smart" />
  return (
    <KitForm values={{ chineseSurname: '陳', hkid, dob: '1990/05/03' }}>
      <FormInput
        name="chineseSurname"
        label={t('form_surname_tc_label')}
        isIAMSmartFlow
        iAMSmartComponent={!isChanged && mark}
        onIAMSmartChange={() => setChanged(true)}
      />
      <IDInput name="hkid" label={t('form_hkid_label')} disabled isIAMSmartFlow iAMSmartComponent={mark} />
      <DateInput
        name="dob"
        label={t('form_dob_label')}
        editable={false}
        disabled
        isIAMSmartFlow
        iAMSmartComponent={mark}
      />
    </KitForm>
  )
}

/**
 * Typing is turned off with `editable={false}`, so the icon is the only way to a value. Its press
 * writes a fixed date where a screen would open a picker, in the same YYYY/MM/DD form as the
 * placeholder.
 */
const Picked = () => {
  const t = useTexts('personalInfo')
  const form = useLocalForm({ schema: deviceBindingPersonalInfoSchema })
  return (
    <Form form={form}>
      <DateInput
        name="dob"
        label={t('form_dob_label')}
        placeholder="YYYY/MM/DD"
        editable={false}
        onPressIcon={() => form.setValue('dob', '1990/05/03')}
      />
    </Form>
  )
}

/**
 * Gathers variants that `States` doesn't cover. The first three controls find their value in the
 * form by name, and the estate starts empty because `values` has no such key. The last one,
 * `Input`, has no name: it gets its text through `value` and is independent of the form.
 */
const Extras = () => {
  const t = useTexts()
  return (
    <KitForm values={{ password: 'secret', loanAmount: 12500 }}>
      <FormInput
        name="password"
        label={t('zolva:password')}
        secureText
        showHelperText
        helperText={t('zolva:pass_requiment_1')}
      />
      <FormInput name="estateOrGarden" label={t('common:address.header')} multiline />
      <AmountInput
        name="loanAmount"
        mode="flat"
        maxLength={6}
        keyboardType="numeric"
        inputStyle={{ fontSize: 36, textAlign: 'center' }}
      />
      <Input
        label={t('residential:form_estate_label')}
        value="FLAT A, 12/F, BLOCK 3, WONG SHEK HOUSE, PO TAT ESTATE"
        disabled
      />
    </KitForm>
  )
}

/**
 * Needs no form, since `Field` displays a value passed to it. The second one has none, which shows
 * the empty look. The box of 120 clips a text repeated 20 times, so that the fades lie over lines
 * that are cut off.
 */
const Pieces = () => {
  const t = useTexts('personalInfo')
  return (
    <View>
      <FormHeading text={t('form_header_personal_info')} />
      <Row>
        <Field label={t('form_surname_en_label')} value="CHAN" />
        <Field label={t('form_given_name_en_label')} />
      </Row>
      <Separator vert={10} />
      <View style={{ height: 120, overflow: 'hidden' }}>
        <Text>{'Agreement. 協議。 '.repeat(20)}</Text>
        <TopFade show />
        <BottomFade show />
      </View>
      <SeparatorRounded />
      <View style={{ height: 100 }}>
        <Bubble label={t('common:bubble_label_scroll_down')} />
      </View>
    </View>
  )
}

/**
 * The footers stand outside a form here, so each of them must be able to render without one. In
 * `progresses` the entry 'Next' is undefined on purpose: a form without progress has to be
 * accepted beside one that has some.
 */
const Footers = () => {
  const t = useTexts()
  return (
    <View style={{ gap: 30 }}>
      <FormFooter progress={50} stepLabel={t('loan_information')} hint={t('loanWarn')} hintSize={10} />
      <FormFooter progress={50} enabled={false} stepLabel={t('loan_information')} />
      <FormProgressFooter progresses={{ Kit: { progress: 2, nextStep: 'common:otp_verification' }, Next: undefined }} />
      <FormFooter buttonOnly buttonLabel={t('save')} />
      <FormResetFooter progress={75} stepLabel={t('loan_information')} />
      <EditFooter />
      <EditFooter disabled />
    </View>
  )
}

/**
 * The range from space to tilde is printable ASCII, so the street '彌敦道' below fails. An empty
 * street passes, because `*` also matches nothing.
 */
const estateSchema = object({
  estateOrGarden: string().required('residential:form_error_invalid_estate'),
  streetOrRoad: string().matches(/^[ -~]*$/, 'residential:form_error_invalid_room_format'),
})

/** A collapsed section with an invalid field. A submit expands it. */
function HiddenPart() {
  // The street's error can't be seen at first, as its input isn't mounted. A press on the button
  // submits, the validation fails on `streetOrRoad`, `Street` opens, and the input appears.
  const t = useTexts('residential')
  return (
    <KitForm schema={estateSchema} values={{ estateOrGarden: 'WONG SHEK HOUSE', streetOrRoad: '彌敦道' }}>
      <FormInput name="estateOrGarden" label={t('form_estate_label')} />
      <Street />
      <SendButton />
    </KitForm>
  )
}

function Street() {
  const t = useTexts('residential')
  const [isOpen, setOpen] = useState(false)
  // Called outside the condition below, so it listens while the input is hidden. Nothing sets the
  // state back to false, so the part stays open after that.
  useExpandOnErrors(['streetOrRoad'], () => setOpen(true))
  return isOpen ? <FormInput name="streetOrRoad" label={t('form_street_name_label')} /> : null
}

/**
 * A component of its own, because `useSubmitForm` needs the form around it and `HiddenPart` is
 * outside its own `KitForm`. The hook runs at render, and the function it returns handles the
 * press.
 */
function SendButton() {
  const t = useTexts()
  return <Button label={t('BUTTON.CONFIRM')} onPress={useSubmitForm()} />
}

/** Shows what the form store holds, and opens two screens that change it. */
function Stored() {
  // Follows the store, so the text is up to date after a return from either screen. JSON leaves
  // out keys whose value is undefined.
  const stored = useFormState(RESIDENTIAL_FORM)
  // The route names must equal the keys of `routes` below. The type is plain strings, so the
  // compiler doesn't notice a difference.
  const { navigate } = useNavigation<{ navigate: (route: string) => void }>()
  return (
    <View style={{ gap: 12 }}>
      <Text size={11}>{JSON.stringify(stored)}</Text>
      <Button label="Step" onPress={() => navigate('KitStep')} />
      <Button label="Edit" onPress={() => navigate('KitEdit')} />
    </View>
  )
}

/**
 * Shared by both screens, which edit the same stored form and differ in when they store it.
 */
const storedSchema = object({ floor: string().required('residential:form_error_invalid_floor') })

/** A step of a flow, which stores its form when the screen loses focus. */
function KitStep() {
  const t = useTexts('residential')
  const { goBack } = useNavigation()
  // Without `updateOnBlur: false`, leaving is enough to store the values. That is why `onSubmit`
  // and the button "Back" can both be a plain `goBack`.
  const form = useForm({ formId: RESIDENTIAL_FORM, schema: storedSchema })
  // The reset is dispatched while the screen still has the focus, and the return follows. The
  // sample then displays what is left in the store.
  const endFlow = () => {
    formStore.dispatch({ type: 'RESET_FORM' })
    goBack()
  }
  // "Write from elsewhere" goes past `form` and changes the store while this screen is open, which
  // shows how an open form deals with a foreign change to its floor.
  return (
    <FormContainer form={form} onSubmit={goBack} footer={<FormFooter progress={50} />}>
      <FormSection>
        <FormInput name="floor" label={t('form_floor_label')} />
        <CheckBoxOption name="marketingOptOut.mail" label="Mail" />
        <Button label="Back" onPress={goBack} />
        <Button label="End the flow" onPress={endFlow} />
        <Button
          label="Write from elsewhere"
          onPress={() =>
            formStore.dispatch({ type: 'UPDATE_VALUES', payload: { id: RESIDENTIAL_FORM, data: { floor: '99' } } })
          }
        />
      </FormSection>
    </FormContainer>
  )
}

/** An edit screen, which stores its form only when its button is pressed. */
function KitEdit() {
  const t = useTexts('residential')
  const { goBack } = useNavigation()
  // With `updateOnBlur` off, "Back" drops the changes, in contrast to `KitStep`.
  const form = useForm({ formId: RESIDENTIAL_FORM, updateOnBlur: false, schema: storedSchema })
  const save = () => {
    // The only place where this screen stores its values, so it has to come before `goBack`.
    form.updateForm()
    goBack()
  }
  return (
    <FormContainer form={form} onSubmit={save} footer={<EditFooter />}>
      <FormSection>
        <FormInput name="floor" label={t('form_floor_label')} />
        <Button label="Back" onPress={goBack} />
      </FormSection>
    </FormContainer>
  )
}

/**
 * The keys become the names of the screens when a navigator registers them, as the kit's test
 * does, so renaming a component also means changing the calls in `Stored`.
 */
export const routes = { KitStep, KitEdit }

/**
 * The samples with `fullPage` bring their own `FormContainer`; the others are only content.
 */
export const samples: KitSample[] = [
  { name: 'Ten fields', fullPage: true, render: () => <TenFields /> },
  { name: 'Two fields', fullPage: true, render: () => <TwoFields /> },
  {
    name: 'Text',
    // `States` passes the placeholder to the empty control alone, as a filled one would hide it.
    render: () => (
      <States
        control={FormInput}
        label="personalInfo:form_surname_en_label"
        value="CHAN"
        error="personalInfo:form_error_invalid_surname_en_format"
        placeholder="CHAN"
      />
    ),
  },
  {
    name: 'Identity card',
    // The value is an object here, so the whole card, not one of its parts, is the field.
    render: () => (
      <States
        control={IDInput}
        label="personalInfo:form_hkid_label"
        value={hkid}
        error="personalInfo:form_error_invalid_hkid_format"
      />
    ),
  },
  {
    name: 'Mobile number',
    // Eight digits, the least that `personSchema` accepts; the error shown comes from `States`
    // regardless.
    render: () => (
      <States
        control={MobileInput}
        label="mobileVerification:form_mobile_label"
        value="51234567"
        error="mobileVerification:form_error_invalid_mobile_format"
      />
    ),
  },
  {
    name: 'Dollars',
    // Gets its amount as a string, while `AmountInput` below gets a number.
    render: () => (
      <States
        control={DollarInput}
        label="loanRequest:how_much_loan_amount_title"
        value="1234567"
        error="loanRequest:form_error_invalid_amount"
      />
    ),
  },
  {
    name: 'Amount',
    render: () => (
      <States
        control={AmountInput}
        label="loanRequest:how_much_loan_amount_title"
        value={50000}
        error="loanRequest:form_error_invalid_amount"
      />
    ),
  },
  {
    name: 'Date',
    // The date is a string as well, not a `Date` object.
    render: () => (
      <States
        control={DateInput}
        label="personalInfo:form_dob_label"
        value="1990/05/03"
        error="personalInfo:form_error_invalid_dob_age"
        placeholder="YYYY/MM/DD"
      />
    ),
  },
  { name: 'Date from a picker', render: () => <Picked /> },
  { name: 'Filled by iAM Smart', render: () => <FilledBySmart /> },
  { name: 'Secret, flat and read-only', render: () => <Extras /> },
  { name: 'Hidden part', render: () => <HiddenPart /> },
  { name: 'Form store', render: () => <Stored /> },
  { name: 'Layout', render: () => <Pieces /> },
  { name: 'Footers', render: () => <Footers /> },
]
