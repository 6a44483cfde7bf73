global using Game;
global using GameCoreEngine;
global using Modules.GraphQL;

global using Extensions = GameCoreEngine.Extensions;
global using Attribute = System.Attribute;

// The client of the game and its log are there once in the process.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
