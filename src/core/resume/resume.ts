import { useStore } from 'zustand';
import { privateStorage } from '@/platform/storage/storage';
import { session } from '../session/session';
import { createResume } from './create-resume';

export const resume = createResume(privateStorage);

export const loadResume = resume.load;
export const takeResumePath = resume.takePath;
export const peekResumeDraft = resume.peekDraft;
export const takeResumeDraft = resume.takeDraft;
export const setResumeDraft = resume.setDraft;
export const clearResume = resume.clear;

export function useResumeReady(): boolean {
  return useStore(resume.store, ({ status }) => status === 'ready');
}

// The record names a role, not a person: it must not outlive the sign-in it was written in.
session.store.subscribe((state, previous) => {
  const hasSignedOut = state.status === 'signedOut' && previous.status !== 'signedOut';
  const hasNewRole = previous.status === 'signedIn' && state.role !== previous.role;
  if (hasSignedOut || hasNewRole) clearResume();
});
