global using System.Globalization;
global using Holm.Core;
global using Holm.Engine;
