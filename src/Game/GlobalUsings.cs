global using Engine;
global using GameCoreEngine;
global using Localization;
global using Modules;
global using Modules.GraphQL;
global using System.Numerics;

// Names that stand in several of them.
global using Extensions = GameCoreEngine.Extensions;
global using Attribute = System.Attribute;
