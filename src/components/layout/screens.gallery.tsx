/*
 * Shows the page layouts and headers with sample props, one `Specimen` per variant, so that they
 * can be compared without opening real screens. `On` puts a made-up route around the specimens
 * whose header needs a certain screen name. The others take whatever route context surrounds the
 * gallery. An effect writes a sample unread count into the shared user store, where any component
 * that reads the store can find it.
 */
import { NavigationRouteContext } from '@react-navigation/native';
import { type ReactNode, useEffect } from 'react';
import { stores } from '../../stores/stores';
import { CustomButton } from '../button/CustomButton';
import { Specimen } from '../gallery/Specimen';
import { Text } from '../ui/Text';
import { TextField } from '../ui/TextField';
import { Container } from './Container';
import { FormPage } from './FormPage';
import { Header } from './Header';
import { LayoutWrapper } from './LayoutWrapper';
import { PageHeading } from './PageHeading';
import { StickyFooter } from './StickyFooter';

/** Headers depend on the name of their screen. */
const On = ({ route, children }: { route: string; children: ReactNode }) => (
  <NavigationRouteContext value={{ key: route, name: route, params: undefined }}>
    {children}
  </NavigationRouteContext>
);

/**
 * The space at the end keeps the copies apart. Twelve copies of 41 characters make 492, enough
 * text to wrap in the scrolling specimen.
 */
const lines = 'Your limit grows when you repay on time. '.repeat(12);

/**
 * Specimens that hold a whole page pass a height, and the two that hold a bare `Header` pass none.
 * The sample buttons get no `onPress`.
 */
export default function ScreensGallery() {
  // Runs once, after the first render, so that render still sees the count the store had before.
  // The arrow returns the result of `setUserDetail` to React, which would keep a returned function
  // as the cleanup.
  useEffect(() => stores.user.setUserDetail({ unreadNotificationCount: 12 }), []);
  return (
    <>
      <Specimen name="LayoutWrapper, fixed, with footer" wide height={480}>
        <LayoutWrapper title="Withdraw" background="kivoGreenLight">
          <PageHeading
            title="How much do you need?"
            subTitle="Up to $250 today."
            background="kivoGreenLight"
          />
          <StickyFooter>
            <CustomButton label="Continue" />
          </StickyFooter>
        </LayoutWrapper>
      </Specimen>
      <Specimen name="LayoutWrapper, scrolling, with title and footer" wide height={360}>
        <LayoutWrapper title="How it works" withScroll showTitle background="kivoBlueLight">
          <Container>
            <Text my="s4">{lines}</Text>
          </Container>
          <StickyFooter>
            <CustomButton label="Got it" />
          </StickyFooter>
        </LayoutWrapper>
      </Specimen>
      <Specimen name="FormPage over another page" wide height={360}>
        <FormPage modal title="Add Passport" buttonLabel="Add">
          <TextField label="Passport number" />
        </FormPage>
      </Specimen>
      <Specimen name="landing header on Home" wide height={120}>
        <On route="Home">
          <LayoutWrapper title="Hi, Alexandrina" landingPage withScroll />
        </On>
      </Specimen>
      <Specimen name="landing header, loading" wide height={100}>
        <LayoutWrapper title="Explore" landingPage withScroll loading />
      </Specimen>
      <Specimen name="landing header of the feed, with a long title" wide>
        <Header landingPage title="Your money this month" isFeedScreen onHeaderBookmarked={() => undefined} />
      </Specimen>
      <Specimen name="modal header with share" wide height={80}>
        <LayoutWrapper title="Receipt" modal rightAction="share" />
      </Specimen>
      <Specimen name="header over a picture" wide height={80}>
        <LayoutWrapper title="Boosts" isIconBackground background="violet60" />
      </Specimen>
      <Specimen name="header without a way back, with a long title and its own control" wide>
        <Header
          hideBack
          showTitle
          title="Statements and tax documents of your account"
          headerRightComponent={<Text mx="s4">Done</Text>}
        />
      </Specimen>
      <Specimen name="header of the phone number" wide height={64}>
        <On route="PhoneNumber">
          <LayoutWrapper title="Phone" isAuthenticationFlow={false} />
        </On>
      </Specimen>
      <Specimen name="header of the account" wide height={64}>
        <On route="Account">
          <LayoutWrapper title="Account" />
        </On>
      </Specimen>
    </>
  );
}
