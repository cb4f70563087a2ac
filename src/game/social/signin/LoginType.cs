namespace Quillon;

/// <summary>The ways of signing in.</summary>
public enum LoginType { None, Guest, Facebook, Google, Apple }
