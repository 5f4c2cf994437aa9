/*
 * Holds a small table of overrides, where a key that is left out is simply not overridden. The
 * `Patch` type rejects unknown keys and requires lists as long as their English models, so the
 * one-entry `notice` list can't grow here alone.
 */
import type { Patch } from './types';

/**
 * One constant serves three keys, so the first, escalating and final strike show the same warning
 * and stay in step when the wording changes.
 */
const strike =
  'You have been warned for violating Rallo Code of Conducts. If you have any questions, please contact Marvek officer for confirmation.';

/** The MY build's texts that differ from `ms`, mainly those of its referral programme. */
const texts: Patch = {
  win: 'Reward',
  notice: 'Reminder',
  three_strike: {
    tips: { 'first-strike': strike, 'escalating-strike': strike, 'final-strike': strike },
  },
  registration_tip: {
    pattern_tip: { notice: ['The patterns listed below are not eligible for the EW program:'] },
  },
  invitation: {
    float: { title: 'Referral' },
    invitateFriends: {
      title: 'Referral code',
      imageDesc: 'Invite friends to purchase Ostrel and be rewarded',
      history: 'Referral history',
      termAndConditionImageDesc: 'T&C Apply',
      imageBottomDesc: 'Refer & Be Rewarded!',
      saveImage: {
        saveImageSuccess: 'Image saved successfully.',
        saveImageFailed: 'Image saving failed.',
      },
      saveCode: { tip: 'Notice' },
    },
    history: { title: 'Referral Records', total: 'Total' },
    inviteCode: { code: 'Referral code', remind: 'Please enter the referral code.' },
    verification: {
      reminder: {
        title: 'Notice',
        exceededLimitError: 'The referral code has exceeded the limit for inviting friends',
        inviteSelfError: 'The inviter cannot enter their own referral code',
      },
    },
  },
  serviceCard: {
    delete: { code: { 601001: 'Cannot delete template because it has issued service card.' } },
  },
};

export default texts;
