using TootleTown.Tests.Game.Persistence;

// The tests are run by "dotnet test". Started as a program, this saves a game again and again until somebody ends it.
RestlessPlayer.Play(args[0]);
