export { hostOf, isRevivFamilyHost } from '../platform/web-view/hosts.ts';
