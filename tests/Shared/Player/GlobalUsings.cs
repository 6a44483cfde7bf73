global using Engine;
global using Game;
global using GameCoreEngine;
global using Modules.GraphQL;

// The engine, the player and his server are there once in the process.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
