global using Modules.GraphQL;
