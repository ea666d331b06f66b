import { useState } from 'react'
import { View } from 'react-native'
import { useRefreshAccountOnForeground } from '@/account/activeAccount/useRefreshAccountOnForeground'
import { userInfoSelector, zolvaUpdateStatementOption } from '@/account/zolvaSlice'
import { EditIcon } from '@/assets/icons/EditIcon'
import { toBreakableEmail } from '@/core/helpers/formats'
import { navigate } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { Checkable } from '@/forms/checks/Checkable'
import { CheckMark } from '@/forms/checks/CheckMark'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormSection } from '@/forms/kit/FormSection'
import { useRadioArrowKeys } from '@/forms/pickers/arrowKeys'
import { i18n, useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { DebouncedTouchableOpacity, HIT_SLOP } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'
import { StatementChannels } from './StatementChannels'
import { parseStatementOption, StatementOption } from './statementOptions'
import { UpdateEmailAddressPopUp } from './UpdateEmailAddressPopUp'

const askForEmail = () =>
  navigate(ROUTES.PopUp, {
    header: i18n.t('zolva:update_email'),
    showCloseIcon: false,
    children: () => <UpdateEmailAddressPopUp />,
  })

/**
 * Shows the form that asks how to notify the customer of new statements. E-mail can only be chosen if the lender has an
 * address.
 */
export function NotificationPreference() {
  const style = useStyle()
  const t = useTexts('zolva')
  const customer = useAppSelector(userInfoSelector)
  // The request also contains the address, which may have been changed on another device.
  useRefreshAccountOnForeground()
  // The lender may send `null`.
  const email = customer?.email || ''
  const existing = parseStatementOption(customer?.eStatement)
  const [choice, setChoice] = useState<StatementOption>()
  // Without an address only SMS is possible. SMS stays selected when the customer adds an address.
  if (customer && !email && choice !== StatementOption.SMS) setChoice(StatementOption.SMS)
  const selected = choice ?? existing ?? StatementOption.SMS
  return (
    <ScrollContainer
      paddingForTablet
      footer={
        <FormFooter
          buttonOnly
          commits
          buttonLabel={t('common:BUTTON.SUBMIT')}
          onPress={() => store.dispatch(zolvaUpdateStatementOption({ email, option: selected }))}
        />
      }
    >
      <FormSection style={style.content}>
        <CurrentEmail email={email} />
        <Text variant="bold" size={16}>
          {t('eStatement_instructions')}
        </Text>
        <View
          ref={useRadioArrowKeys()}
          role="radiogroup"
          aria-label={t('eStatement_instructions')}
          style={style.options}
        >
          {Object.values(StatementOption).map(option => (
            <Option
              key={option}
              option={option}
              isSelected={option === selected}
              isExisting={option === existing}
              disabled={!email && option !== StatementOption.SMS}
              onPress={() => setChoice(option)}
            />
          ))}
        </View>
        <Text size={11} color={COLORS.gray_800}>
          {t('eStatement_description')}
        </Text>
      </FormSection>
    </ScrollContainer>
  )
}

function CurrentEmail({ email }: { email: string }) {
  const style = useStyle()
  const t = useTexts('zolva')
  const { ICON_SIZE_S } = useIcons()
  return (
    <View>
      <Text color={COLORS.gray_700}>{t('current_email')}</Text>
      <View style={style.email}>
        <Text variant="bold" size={20} numberOfLines={2} adjustsFontSizeToFit style={style.address}>
          {toBreakableEmail(email) || 'N/A'}
        </Text>
        <DebouncedTouchableOpacity aria-label={t('update_email')} hitSlop={HIT_SLOP} onPress={askForEmail}>
          <EditIcon {...ICON_SIZE_S} />
        </DebouncedTouchableOpacity>
      </View>
      {!email && (
        <DebouncedTouchableOpacity style={style.link} onPress={askForEmail}>
          <Text underline color={COLORS.gray_800}>
            {t('add_email')}
          </Text>
        </DebouncedTouchableOpacity>
      )}
    </View>
  )
}

type OptionProps = {
  option: StatementOption
  isSelected: boolean
  isExisting: boolean
  disabled: boolean
  onPress: () => void
}

function Option({ option, isSelected, isExisting, disabled, onPress }: OptionProps) {
  const style = useStyle()
  const t = useTexts('zolva')
  const { ICON_SIZE_S } = useIcons()
  const color = isSelected ? COLORS.black : COLORS.gray_700
  return (
    <Checkable
      role="radio"
      aria-checked={isSelected}
      disabled={disabled}
      style={[style.option, isSelected && style.selected, disabled && style.disabled]}
      onPress={onPress}
    >
      <View style={style.words}>
        <StatementChannels option={option} separator={t('and_symbol')} color={color} />
        {isExisting && <ExistingMethod color={color} />}
      </View>
      <CheckMark checked={isSelected} size={ICON_SIZE_S.width} />
    </Checkable>
  )
}

function ExistingMethod({ color }: { color: string }) {
  const style = useStyle()
  const t = useTexts('zolva')
  return (
    <View style={style.tag}>
      <Text size={10} color={color}>
        {t('exist_method')}
      </Text>
    </View>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  content: { gap: 16, paddingBottom: 24 },
  email: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  address: { flex: 1, minWidth: 0 },
  link: { alignSelf: 'flex-start', justifyContent: 'center', minHeight: 44 },
  options: { gap: 12 },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: responsiveSize(90),
    paddingHorizontal: 20,
    paddingVertical: 12,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: COLORS.gray_400,
  },
  selected: { borderColor: COLORS.primary },
  disabled: { opacity: 0.3 },
  words: { flex: 1, gap: 6 },
  tag: {
    alignSelf: 'flex-start',
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 12,
    backgroundColor: COLORS.gray_300,
  },
}))
