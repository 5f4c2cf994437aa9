/*
 * Collects the design of a new card type and submits it. One state object holds all the fields:
 * the inputs write to it through change, and the preview, the validation and the request read from
 * it. Focusing the terms field switches the sheet to a second mode, which Back leaves before it
 * can close the sheet. Submitting goes through submitOnce, which is also given a way to find the
 * new type among the existing ones; when it is done, the sheet closes.
 */
import { type ReactNode, useRef, useState } from 'react';
import { KeyboardAvoidingView, StyleSheet, type TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { addCardType, cardTypes } from '@/api/serviceCards';
import { FormRow } from '@/components/forms/FormRow';
import { FormScroll } from '@/components/forms/FormScroll';
import { FormText } from '@/components/forms/FormText';
import { useControl } from '@/components/forms/rowState';
import { filled, validateAndShowErrors } from '@/components/forms/rules';
import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { images } from '@/components/images';
import { Overlay } from '@/components/Overlay';
import { Text } from '@/components/Text';
import { colors, hp, minTouchSize, tightScale, type, wp } from '@/components/theme';
import { Touchable } from '@/components/Touchable';
import { type CardTypeRequest } from '@/contract/serviceCards';
import { fetchAllRows, lookUpNewEntry } from '@/flow/lookUp';
import { useSubmitOnce } from '@/flow/useSubmitOnce';
import { useTexts } from '@/i18n/useTexts';

import { cardIcons, ColorEnum, iconNames } from './cardDesigns';
import { MyCard } from './MyCard';

/**
 * The sheet has no field for the retailer, so the design is passed on without its id.
 */
type Design = Omit<CardTypeRequest, 'retailerId'>;

/**
 * A colour is preselected, so validation doesn't ask for one. The other three fields start empty
 * and must be filled in.
 */
const blank: Design = { title: '', icon: '', color: ColorEnum.GRAY, termsConditions: '' };

/** The sheet for creating a card type, with a live preview of the card. */
export function CardTypeSheet({ onClose }: { onClose: () => void }) {
  const { t, label } = useTexts();
  const insets = useSafeAreaInsets();
  const [design, setDesign] = useState(blank);
  // Merging into the current state, not into the rendered one, keeps both changes when two arrive
  // before the next render, such as a title and then a colour.
  const change = (part: Partial<Design>) => setDesign((current) => ({ ...current, ...part }));
  // Until an icon is chosen, the preview is given 'icon01' while icon itself stays empty. The card
  // looks complete, yet validation still asks for an icon.
  const { title, icon, color, termsConditions } = design;

  // While the terms are being edited, the other fields are hidden to make room for the keyboard.
  const terms = useRef<TextInput>(null);
  // Set when the terms field gains focus and cleared only by leaveTerms. Losing focus alone, for
  // example when the keyboard is dismissed, doesn't bring the other fields back.
  const [inTerms, setInTerms] = useState(false);
  const leaveTerms = () => {
    // If the field kept its focus, tapping it again would fire no focus event, and the sheet
    // wouldn't return to the terms mode.
    terms.current?.blur();
    setInTerms(false);
  };

  const submitOnce = useSubmitOnce('card type');
  const submit = async () => {
    // The checks follow the order of the fields on the sheet, so the first message belongs to the
    // topmost field that is missing.
    const complete = validateAndShowErrors([
      filled('title', title, 'addCardType.validation.titleRequired'),
      filled('icon', icon, 'addCardType.validation.iconRequired'),
      filled('terms', termsConditions, 'addCardType.validation.termsRequired'),
    ]);
    // The design stays in the state, so the user can complete it and confirm again.
    if (!complete) return;
    // The design is handed over as typed, while its title is trimmed for about and for the
    // comparison in typesLike. 'Oil change ' and 'Oil change' therefore count as the same name.
    await submitOnce({
      about: title.trim(),
      subject: design,
      // Sending and looking up use the design of the same render, so the search compares with what
      // was sent even if a field is edited in the meantime.
      send: () => addCardType(design),
      lookUp: lookUpNewEntry(
        () => typesLike(design),
        ({ id }) => id,
      ),
      onDone: onClose,
    });
  };

  // The terms field is rendered in both modes at the same place in the tree. It must stay mounted
  // when the other fields disappear, or it would lose the focus that triggered the switch. The
  // side box keeps its width without the confirm button, so the heading doesn't move between the
  // modes.
  return (
    <Overlay label={t('addCardType.title')} onBack={inTerms ? leaveTerms : onClose}>
      <KeyboardAvoidingView
        behavior="padding"
        style={[styles.sheet, { marginTop: Math.max(insets.top, hp(48)) }]}
      >
        <View style={styles.head}>
          {/* Separate buttons, so that a double click on Back doesn't also press Close. */}
          {inTerms && (
            <IconButton
              label={label('back')}
              picture={images.fanhui2Icon}
              size={16}
              onPress={leaveTerms}
            />
          )}
          {!inTerms && (
            <IconButton
              label={label('close')}
              picture={images.addCardIcon.closeIcon}
              onPress={onClose}
            />
          )}
          <Text role="heading" maxFontSizeMultiplier={tightScale} style={styles.heading}>
            {t('addCardType.title')}
          </Text>
          <View style={styles.side}>
            {!inTerms && (
              <IconButton
                label={t('confirm')}
                picture={images.addCardIcon.submitIcon}
                size={24}
                onPress={submit}
              />
            )}
          </View>
        </View>
        <FormScroll
          contentContainerStyle={[styles.form, { paddingBottom: insets.bottom + hp(20) }]}
        >
          {!inTerms && (
            <>
              <FormText
                name="title"
                label={t('addCardType.cardType.name')}
                placeholder={t('addCardType.cardType.remind')}
                maxLength={50}
                value={title}
                onChangeText={(text) => change({ title: text })}
              />
              <MyCard title={title} icon={icon || 'icon01'} color={color} />
              <View role="radiogroup" aria-label="Colour" style={styles.choices}>
                {Object.entries(ColorEnum).map(([name, value]) => (
                  <Choice
                    key={name}
                    name={name.toLowerCase().replace('_', ' ')}
                    chosen={value === color}
                    onPress={() => change({ color: value })}
                  >
                    <View style={[styles.swatch, { backgroundColor: value }]} />
                  </Choice>
                ))}
              </View>
              <FormRow name="icon" label="Select Icon">
                <IconChoices value={icon} onChange={(key) => change({ icon: key })} />
              </FormRow>
            </>
          )}
          <FormText
            ref={terms}
            name="terms"
            label={t('addCardType.condition.title')}
            placeholder={t('addCardType.condition.remind')}
            multiline
            autoCapitalize="sentences"
            value={termsConditions}
            onChangeText={(text) => change({ termsConditions: text })}
            onFocus={() => setInTerms(true)}
            style={inTerms && styles.tall}
          />
        </FormScroll>
      </KeyboardAvoidingView>
    </Overlay>
  );
}

/** Returns the card types that match the design, to check whether a lost request created one. */
async function typesLike(design: Design) {
  // Title and terms are compared without surrounding spaces, icon and colour exactly. A listed
  // type without terms yields undefined, which never equals the design's string. A store may have
  // several identical types, so all matches are returned and the caller tells them apart by id.
  return (await fetchAllRows(cardTypes())).filter(
    ({ title, icon, color, termsConditions }) =>
      title.trim() === design.title.trim() &&
      icon === design.icon &&
      color === design.color &&
      termsConditions?.trim() === design.termsConditions.trim(),
  );
}

/**
 * An icon's spoken name is found by its position, so iconNames must keep the order of cardIcons.
 * An icon inserted into just one of them would shift the names of those after it.
 */
function IconChoices({ value, onChange }: { value: string; onChange: (key: string) => void }) {
  // The ref and the props go on the group, not on a single choice, so the form row treats all the
  // icons as one control.
  const [group, controlProps] = useControl<View>(value);
  return (
    <View
      ref={group}
      {...controlProps}
      role="radiogroup"
      aria-label="Select Icon"
      style={styles.choices}
    >
      {[...cardIcons].map(([key, picture], place) => (
        <Choice
          key={key}
          name={iconNames[place]}
          chosen={key === value}
          onPress={() => onChange(key)}
        >
          <Icon source={picture} size={38} style={styles.icon} />
        </Choice>
      ))}
    </View>
  );
}

interface ChoiceProps {
  /**
   * Serves as the accessible label, because the children are just a picture or a colour swatch.
   */
  name: string;
  chosen: boolean;
  onPress: () => void;
  children: ReactNode;
}

/**
 * Holds no state: the parent compares its value with each option and passes in chosen. Pressing
 * the chosen option again sets the same value, so a choice can be changed but not cleared.
 */
const Choice = ({ name, chosen, onPress, children }: ChoiceProps) => (
  <Touchable
    role="radio"
    label={name}
    aria-checked={chosen}
    onPress={onPress}
    style={[styles.choice, chosen && styles.chosen]}
  >
    {children}
  </Touchable>
);

/**
 * An unchosen option has a transparent border as wide as the visible one, so choosing it doesn't
 * shift its content. The width of choices is five options plus the four gaps between them: with 48
 * for an option and 12 for a gap, 5 * 48 + 4 * 12 = 288, which leaves no room for a sixth.
 */
const styles = StyleSheet.create({
  sheet: {
    backgroundColor: colors.raised,
    borderTopLeftRadius: wp(18),
    borderTopRightRadius: wp(18),
    flex: 1,
  },
  head: {
    alignItems: 'center',
    borderBottomColor: colors.line,
    borderBottomWidth: 1,
    flexDirection: 'row',
    padding: wp(6),
  },
  heading: { ...type.lead, flex: 1, fontWeight: '600', textAlign: 'center' },
  side: { width: minTouchSize },
  form: { gap: hp(12), paddingHorizontal: wp(20), paddingTop: hp(12) },
  // Five per row, which fills three rows with the colours and fits on the narrowest phone.
  choices: {
    alignSelf: 'center',
    columnGap: wp(12),
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    width: 5 * minTouchSize + 4 * wp(12),
  },
  choice: {
    alignItems: 'center',
    borderColor: 'transparent',
    borderRadius: minTouchSize / 2,
    borderWidth: 2,
    height: minTouchSize,
    justifyContent: 'center',
    width: minTouchSize,
  },
  chosen: { borderColor: colors.text },
  icon: { height: 38, width: 38 },
  swatch: { borderRadius: 16, height: 32, width: 32 },
  tall: { minHeight: hp(300) },
});
