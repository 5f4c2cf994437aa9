import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

/** Runs whenever the user comes back to this screen from another; not when it opens. */
export function useOnReturn(action: () => unknown) {
  const navigation = useNavigation();
  const run = useEffectEvent(action);
  useEffect(() => {
    let away = false;
    const ends = [
      navigation.addListener('blur', () => (away = true)),
      navigation.addListener('focus', () => void (away && run())),
    ];
    return () => ends.forEach((end) => end());
  }, [navigation]);
}
