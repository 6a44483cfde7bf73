global using GameCoreEngine;
global using Localization;
global using Modules.GraphQL;

// Names that stand in several of them.
global using Attribute = System.Attribute;
global using Extensions = GameCoreEngine.Extensions;
