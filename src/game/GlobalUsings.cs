global using System.Globalization;
global using Holm.Core;
global using Holm.Engine;
global using Holm.Proto;
global using ResDef;
