import { useEffect, useRef, useState } from 'react';
import { checkSuccess } from '../../api/checkSuccess';
import { useIDPSummary } from '../../domains/protection/useIDPSummary';
import { useUserData } from '../../domains/user/useUserData';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { updateIdProtection } from '../../operations/protection';
import { problemIn, refusalIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { type SetUpItem, setUpItems } from './setUpItems';

const STEP_MS = 1500;
const END_MS = 2000;

/**
 * Registers the data in the user's profile one by one, while the screen shows each item. Runs once per visit, and stops
 * when the user leaves the screen.
 */
export function useSettingUp() {
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const { monitored, hasFailed, error } = useIDPSummary();
  const { data: user } = useUserData();
  const [items, setItems] = useState<SetUpItem[]>();
  const [index, setIndex] = useState(0);
  const [isDone, setIsDone] = useState(false);
  const hasBegun = useRef(false);

  /**
   * Waits longer while another screen is in front. After the user has left, it never resolves, which stops the set-up.
   */
  const wait = (ms: number) => new Promise<void>((resolve) => later(resolve, ms));

  const fail = (errorMessage: string) =>
    later(() => nav.replace('Loose', { screen: 'Feedbacks', params: { screen: 'Error', errorMessage } }));

  async function run(found: SetUpItem[]) {
    for (const [position, { type, values }] of found.entries()) {
      setIndex(position);
      await wait(STEP_MS);
      for (const { data } of type === 'Emails' ? [] : values) {
        const problem = problemIn(
          checkSuccess(await fetch(updateIdProtection, { variables: { input: data } })),
        );
        if (problem) return fail(problem);
      }
      await wait(STEP_MS);
    }
    setIsDone(true);
    if (found.length) await wait(END_MS);
    later(() => nav.replace('PostAuth', { screen: 'SecureAdditionalData' }));
  }

  useEffect(() => {
    if (hasBegun.current) return;
    if (monitored && user) {
      hasBegun.current = true;
      const found = setUpItems(monitored, user);
      setItems(found);
      void run(found);
    } else if (hasFailed) {
      hasBegun.current = true;
      fail(refusalIn(error) ?? 'Your data couldn’t be loaded. Please try again later.');
    }
  }, [monitored, user, hasFailed]);

  const percent = isDone ? 100 : items?.length ? (index / items.length) * 100 : 0;
  return { item: items?.[index], isLoading: !items, percent: Math.round(percent) };
}
